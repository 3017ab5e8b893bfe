/*
 * Builds a small match-three world in code and turns drawings made of letters into real boards and
 * back. The constructor sets up the managers and a catalogue of pieces, groups and merges; Draw
 * then writes level tables from the letters, has the game's reader load them and starts the game
 * on them. Settle steps until the board rests, after which the board can be read as letters or
 * searched for broken rules. The list of kinds ties it together: its letters, names and order are
 * used by nearly every step.
 */
#include "tests/game/match3/board/BoardTest.h"

#include <algorithm>

#include "engine/draw/SpriteRenderer.h"
#include "engine/motion/Animator.h"
#include "game/core/genre/MechanicsConnector.h"
#include "game/core/genre/MechanicsEnum.h"
#include "game/level/launcher/ROOT_LevelLauncher.h"

namespace Match3 {

using Root::MechanicsConnector;

DESCRIBE(DrawnLevel) {}

BoardTest::BoardTest() {
    engine::Assets::AddFolder("content");
    Root::CONSTANTS::SET_IF_DEBUG_MODE(true);
    Root::CONSTANTS::LOG_FILE_NAME = "board.csv";
    Manager<Root::ROOT_DebugManager>();
    Manager<Root::ROOT_EventManager>();
    Manager<Root::ROOT_LevelLauncher>();
    Manager<engine::Camera>().isMain = true;
    Manager<M3_ConfigManager>();
    config = Manager<M3_MainConfig>();
    events = Manager<M3_EventManager>();
    Manager<M3_LevelFinishManager>();
    Manager<M3_HintManager>();
    Manager<M3_PiecesManager>();
    core = Manager<M3_GameplayCore>();
    level = Manager<DrawnLevel>();
    // The board is a copy of the loaded template, so what a test does to it leaves the template as
    // it was.
    board = engine::Assets::Load<engine::TemplateFile>("match3/board/Board")->Root()->Copy().Get<M3_BoardManager>();
    movements = board->object->Get<M3_PieceMovementManager>();
    // Needs the config manager made above, since its last step hands the finished catalogue over
    // to it.
    MakeCatalogue();
    MechanicsConnector::GetMechanicsModel(Root::MechanicsEnum::MATCH_3)->LevelManager = level.Get();
    MechanicsConnector::SetCurrentMechanic(Root::MechanicsEnum::MATCH_3);
}

BoardTest::~BoardTest() {
    // The connector is reached through static calls and was given this fixture's level, so it must
    // let go of it before the next fixture is built.
    MechanicsConnector::Clear();
    engine::Assets::Clear();
    Root::CONSTANTS::SET_IF_DEBUG_MODE(false);
}

template <class TPiece>
TPiece& BoardTest::AddKind(char letter, const char* name, bool moves) {
    Object& original = Object::Create(name);
    // The original serves only as a prefab, so it stays inactive and takes no part in the game
    // itself.
    original.SetActive(false);
    original.transform.MakeRect();
    original.transform.SetAnchors({0, 1}, {0, 1});
    original.Add<engine::SpriteRenderer>();
    original.Add<Animator>();
    auto& piece = original.Add<TPiece>();
    // A kind that doesn't move gets no movement component at all.
    if (moves) piece.movement = original.Add<PieceMovement>();
    auto kind = std::make_unique<PieceConfig>();
    kind->sheetId = name;
    kind->piecePrefab = Template<Piece>(&piece);
    kind->damageFilter = filter;
    kind->InitId();
    // The catalogue gets a bare pointer while the list of kinds owns the config. Growing that list
    // moves the owner, not the config, so the pointer stays good.
    catalogue.piecesConfigs.emplace_back(kind.get());
    kinds.push_back({letter, name, std::move(kind)});
    return piece;
}

// The first argument only names the shape for whoever reads the call. A zero as the last one means
// a group that leaves no piece behind; other letters must belong to a kind already added.
void BoardTest::AddShape(const char*, std::vector<std::string> rows, char created) {
    auto shape = std::make_unique<GroupShape>();
    // Lines of four must not turn: a turned "1111" would match downwards as well, and across and
    // down create different pieces.
    shape->shape.enableRotation = created == 0 || created == '*';
    shape->shape.rows = std::move(rows);
    auto group = std::make_unique<GroupConfig>();
    group->shapes = shape.get();
    group->pieces = colours;
    group->spawnsPiece = created != 0;
    for (const Kind& kind : kinds)
        if (kind.letter == created) group->pieceToSpawnConfig = kind.config.get();
    groups.groupsConfigs.emplace_back(group.get());
    // The group refers to its shape, and the catalogue to the group, by bare pointers, so both are
    // kept alive here.
    assets.push_back(std::move(shape));
    assets.push_back(std::move(group));
}

void BoardTest::MakeCatalogue() {
    // Filled before the first AddKind, which gives this filter to every kind it makes.
    for (const DamageType type : {DamageType::Match, DamageType::PowerUp}) filter.filters.push_back({.type = type});
    for (const char* const name : {"a", "b", "c", "d", "e", "f"}) {
        AddKind<M3_BasicPiece>(*name, name);
        colours.pieces.emplace_back(kinds.back().config.get());
    }
    AddKind<M3_LineDestroyPiece>('-', "row").destroyHorizontalLines = true;
    AddKind<M3_LineDestroyPiece>('|', "column").destroyVerticalLines = true;
    AddKind<M3_BombPiece>('*', "bomb");
    // The six colours take places 0 to 5, so 6, 7 and 8 are row, column and bomb. Adding a kind
    // before them would shift these numbers and those in the merge below.
    for (std::size_t i = 6; i < 9; ++i) kinds[i].config->destroyOnSwap = true;
    AddKind<M3_DestructibleStaticPiece>('#', "block", false);

    AddShape("corner", {"111", "100", "100"}, '*');
    AddShape("across", {"1111"}, '-');
    AddShape("down", {"1", "1", "1", "1"}, '|');
    AddShape("three", {"111"}, 0);
    // Two bombs swapped together become a row piece that goes off at once.
    merges.mergeCombinations.push_back({.firstPiece = kinds[8].config.get(),
                                        .secondPiece = kinds[8].config.get(),
                                        .spawnPiece = true,
                                        .resultPiece = kinds[6].config.get(),
                                        .instantDestroy = true});

    Object& original = Object::Create("crate");
    crate.sheetId = "crate";
    crate.piecePrefab = Template<ForegroundPiece>(&original.Add<M3_StageForegroundPiece>());
    crate.blockMovement = crate.blockMatching = true;
    static M3_DamageFilter brittle;
    // A crate gives way to matches beside it and to power-ups. A plain match is not listed, and
    // the piece under a crate can't be matched anyway.
    brittle.filters = {{.type = DamageType::NeighMatch}, {.type = DamageType::PowerUp}};
    crate.damageFilter = brittle;
    crate.InitId();

    // The same sign that Draw writes into the table for a hole in the board.
    catalogue.noTileId = "_";
    catalogue.foregroundPiecesConfigs = {&crate};
    catalogue.groupsConfig = groups;
    catalogue.piecesMergesConfig = merges;
    config->boardPiecesConfig = catalogue;
}

PieceTypeId BoardTest::Type(char letter) const {
    const auto kind = std::ranges::find(kinds, letter, &Kind::letter);
    // An unknown letter gives an empty type rather than an error.
    return kind == kinds.end() ? PieceTypeId() : kind->config->TypeId;
}

// Each string is a row from the top, each letter a cell. Crate rows may be fewer than the tile
// rows, but one that is given must be as long as its tile row. There must be at least one row, and
// the first sets the width.
void BoardTest::Draw(const std::vector<std::string>& rows, const std::vector<std::string>& crates,
                     int kindsThatFall) {
    std::string tiles = R"(["#board_tiles"])";
    std::string before = R"(,["#board_front"])";
    for (std::size_t y = 0; y < rows.size(); ++y) {
        std::string tileRow, beforeRow;
        for (std::size_t x = 0; x < rows[y].size(); ++x) {
            const auto kind = std::ranges::find(kinds, rows[y][x], &Kind::letter);
            // A known letter becomes its kind's name, an underscore a hole, and anything else an
            // empty entry: "a_." is written as "a", "_" and "".
            const std::string name = kind != kinds.end() ? kind->name : rows[y][x] == '_' ? "_" : "";
            tileRow += (x ? "," : "") + ("\"" + name + "\"");
            const char hits = y < crates.size() ? crates[y][x] : '.';
            // The digit is the crate's stage, so '2' becomes crate(stage=2), while a dot leaves
            // the cell free.
            beforeRow += (x ? "," : "") + (hits == '.' ? "\"\"" : engine::Format("\"crate(stage={0})\"", hits));
        }
        tiles += ",[" + tileRow + "]";
        before += ",[" + beforeRow + "]";
    }
    std::string settings = engine::Format(R"(["#object","#1"],["boardWidth","{0}"],["boardHeight","{1}"])",
                                          rows.front().size(), rows.size());
    // The first kinds of the list get the same weight of 1, so up to six means colours only. The
    // number must not exceed the kinds there are.
    for (int i = 0; i < kindsThatFall; ++i)
        settings += engine::Format(R"(,["{0}","1"])", kinds[static_cast<std::size_t>(i)].name);

    const auto load = [](const std::string& table, auto make, auto& loaded) {
        ASSERT_TRUE(Root::SheetReader::TryLoad("{\"values\": [" + table + "]}", "Test/1", make, loaded));
    };
    std::shared_ptr<Root::ROOT_LevelSettings> levelSettings;
    std::shared_ptr<M3_LevelDataSheet> sheet;
    // The settings are loaded first, because the sheet below is made out of them.
    load(
        settings, [] { return std::make_shared<Root::ROOT_LevelSettings>("1"); }, levelSettings);
    load(
        tiles + before, [&] { return std::make_shared<M3_LevelDataSheet>(levelSettings); }, sheet);

    M3_PiecesManager& pieces = *M3_Managers::PiecesManager();
    // Everything left from an earlier drawing is stopped and cleared before the new level begins,
    // so a test may draw more than once.
    core->StopRoutines();
    core->IsRunning = false;
    movements->ForceStopPiecesMovement();
    board->ClearBoard();
    pieces.ClearPool();
    level->Begin(sheet);
    board->Init();
    PieceMovement::StaticInit(board->boardBordersController->CurrentBoardData());
    board->UpdateBoardSize(*sheet->BoardLevelData);
    // The bag learns what may fall before the board is filled by InitBoard.
    board->Bag().UpdatePiecesSpawnProbability(*levelSettings);
    board->Bag().SetSpawnStartingPieces();
    board->InitBoard();
    pieces.StartPoolCreation();
    core->OnStart();
}

bool BoardTest::Settle() {
    int calm = 0;
    return StepUntil([&] {
        const bool isCalm = !movements->IsBoardMoving && !core->BlockPlayerGameplayInput() &&
                            !board->IsAnythingMoving() && !board->Sequences().IsDuringReset();
        // Rest must last 41 steps in a row. After 30 calm steps a single falling piece sets the
        // count back to 0, so a short pause between two falls isn't taken for the end.
        calm = isCalm ? calm + 1 : 0;
        return calm > 40;
    });
}

char BoardTest::LetterAt(const Cell& cell) const {
    PieceTypeId type;
    if (!board->NodeAt(cell)) return '_';
    if (!board->TryGetTypeAtPoint(cell, type)) return ' ';
    // The result is used unchecked, so a piece on the board must be of a kind from the list.
    return std::ranges::find_if(kinds, [&](const Kind& kind) { return kind.config->TypeId == type; })->letter;
}

// Rows come out in the form Draw takes them, so a board can be compared with a drawing. Crates
// don't show.
std::vector<std::string> BoardTest::Drawn() const {
    std::vector<std::string> rows(static_cast<std::size_t>(board->BoardHeight()));
    for (int y = 0; y < board->BoardHeight(); ++y)
        for (int x = 0; x < board->BoardWidth(); ++x) rows[static_cast<std::size_t>(y)] += LetterAt({x, y});
    return rows;
}

// Returns the first mistake with its cell, or an empty string. Ask it of a board at rest: a piece
// still falling is off its place and would be reported.
std::string MistakeOn(const M3_BoardManager& board) {
    const auto at = [](const char* what, const Cell& cell) {
        return engine::Format("{0} at {1},{2}", what, cell.x, cell.y);
    };
    for (const Ref<M3_Node>& node : board.ValidNodes()) {
        if (!node->CanBeFilled()) return at("blocked cell", node->Index);
        Piece* piece = nullptr;
        M3_Node* own = nullptr;
        if (node->TryGetPiece(piece)) {
            // How far this cell lies inside the piece. For a 2 by 2 piece at 3,4 the cell 4,5
            // gives 1,1, which fits; 5,4 gives 2,0, which is outside and means the piece is
            // entered in a cell it doesn't cover.
            const Cell way = node->Index - piece->Index();
            const Cell last = piece->Index() + Cell{piece->width - 1, piece->height - 1};
            if (!piece->TryGetNode(own) || own->Index != piece->Index() || way.x < 0 || way.y < 0 ||
                way.x >= piece->width || way.y >= piece->height)
                return at("piece in two cells", node->Index);
            if (piece->IsBeingDestroyed || piece->IsNotOnBoard || !piece->object->IsActive())
                return at("dead piece", node->Index);
            // The middle between the first and last cell the piece covers; for a piece of one cell
            // both are the same.
            const Vector2 place =
                (board.GetPositionFromPoint(piece->Index()) + board.GetPositionFromPoint(last)) / 2;
            if (Distance(piece->object->transform.AnchoredPosition(), place) > 0.01F)
                return at("piece beside its place", node->Index);
            if (std::abs(piece->object->transform.Scale().x - board.SizeOfAPiece()) > 0.01F)
                return at("piece of another size", node->Index);
            continue;
        }
        // An empty cell under something that blocks movement is allowed, since nothing can fall
        // into it.
        if (node->ForegroundBlocksMovement()) continue;
        if (node->IsWithSpawner) return at("empty spawner", node->Index);
        // Any other empty cell is a mistake only if a piece could still drop in: from straight
        // above, or from the two upper corners if that piece moves diagonally.
        for (const int x : {-1, 0, 1}) {
            const M3_Node* const above = board.NodeAt(node->Index + Cell{x, -1});
            if (above && above->TryGetPiece(piece) && piece->CanBeMoved() && (x == 0 || piece->CanMoveDiagonally()))
                return at("gap", node->Index);
        }
    }
    // The walk over cells can't see a piece that no cell holds, so the pieces present are counted
    // against those the board lists. Empty references count as none.
    int present = 0;
    board.Pieces().ForEach([&present](const Ref<Piece>& piece) { present += piece ? 1 : 0; });
    return present == std::ssize(board.GetPiecesOfType()) ? "" : "a piece without a cell";
}

}  // namespace Match3
