#pragma once

#include <memory>
#include <string>

namespace Root {

/// One text on its way, from wherever it is kept.
class DataRequest {
public:
    virtual ~DataRequest() = default;
    virtual void Load(const std::string& path) = 0;
    virtual void Dispose() = 0;
    virtual bool IsDone() const = 0;
    virtual const std::string& Data() const = 0;
    virtual float Progress() const = 0;  ///< 0 to 1
    virtual bool IsSuccess() const = 0;
};

/// Reads a text that is shipped with the game. Tables are small and read at once, so nobody waits for them, and
/// what a designer has changed since the last load is there.
class ResourcesRequest : public DataRequest {
public:
    void Load(const std::string& path) override;
    void Dispose() override {}
    bool IsDone() const override { return isRequestFinished; }
    const std::string& Data() const override { return data; }
    float Progress() const override { return isRequestFinished ? 1.0F : 0.0F; }
    bool IsSuccess() const override { return !data.empty(); }

private:
    std::string data;
    bool isRequestFinished = false;
};

/// The request for one table. Routines wait for it with `co_await request`; the last copy releases it.
class SheetDataRequest {
public:
    SheetDataRequest() = default;
    SheetDataRequest(std::shared_ptr<DataRequest> request, std::string spreadsheetName)
        : SpreadsheetName(std::move(spreadsheetName)), dataRequest(std::move(request)) {}

    std::string SpreadsheetName;  ///< what the table is reported as

    void Load(const std::string& path) { dataRequest->Load(path); }
    bool IsDone() const { return !dataRequest || dataRequest->IsDone(); }
    const std::string& Data() const { return dataRequest->Data(); }
    float Progress() const { return dataRequest ? dataRequest->Progress() : 0.0F; }
    bool IsSuccess() const { return dataRequest && dataRequest->IsSuccess(); }
    void Dispose() { dataRequest.reset(); }

private:
    std::shared_ptr<DataRequest> dataRequest;
};

}  // namespace Root
