/*
 * Writes the markup of one dungeon from the marks in its plan. `Build` first sends each place
 * through `Put`, which adds models, colliders and trees to three shared buffers, and then sets
 * these into a frame, where `First`, `Facing` and `All` look up marks again for the points that
 * the game needs. The buffers are never emptied and the dice roll on, so a builder is good for one
 * call of `Build`.
 */
using System.Text;
using Country;

namespace LocalServers.Assets.Recipes;

/// <summary>Puts the pieces of a kind of dungeon where its plan wants them.</summary>
sealed class DungeonBuilder(DungeonKind kind, string folder)
{
    /// <summary>
    /// The names of wall models are made from a roll below `Walls`, so a higher number needs more
    /// models. `Side` is the plan's own, so that walls and blocks are as wide as its cells.
    /// </summary>
    const int Walls = 3,
        Side = DungeonPlan.Side;

    /// <summary>Share of the free places beside a wall where something small lies.</summary>
    const double SmallShare = .45;

    /// <summary>A board hovers over its hollow and drops into it, as one hears it.</summary>
    const string BoardMotion = """
        <States>
          <State name="Idle"/>
          <State name="Installation" seconds="1" then="Idle">
            <Move what="Board/Transform.LocalScale" keys="0 0 0 0, 0.3 1 1 1" ease="OutQuad"/>
            <Move what="Board/Transform.LocalPosition.Y" keys="0 1.2, 0.5 1.5, 0.8 0, 0.88 0.1, 0.95 0" ease="InQuad"/>
          </State>
        </States>
        """;

    /// <summary>A ring of light then rises round the altar.</summary>
    const string AltarMotion = """
        <States>
          <State name="Idle"><Move what="Ring/Transform.LocalScale" keys="0 0 0 0"/></State>
          <State name="Installation" seconds="2.6" then="Idle">
            <Move what="Ring/Transform.LocalScale" keys="0 0 0 0, 0.8 0 0 0, 1.1 1.5 1 1.1, 2.2 1.6 1 1.2, 2.6 0 0 0" ease="OutQuad"/>
            <Move what="Ring/Transform.LocalPosition.Y" keys="0 0, 0.8 0, 2.6 3" ease="InOutSine"/>
          </State>
        </States>
        """;

    /// <summary>At night the picture darkens towards its upper and lower edge, whichever way one looks.</summary>
    static readonly string DarkEdges =
        $"""<MapScreenGradientData Data.TopMode="Blend" Data.BottomMode="Blend" {string.Join(
            ' ',
            from way in (string[])["Forward", "Back", "Right", "Left"]
            from side in (string[])["Left", "Right"]
            select $"Data.{way}.Top{side}=\"#0E0D2AC0\" Data.{way}.Bottom{side}=\"#0E0D2A90\""
        )}/>""";

    /// <summary>The light gleams on the water below the camera, whichever way that looks.</summary>
    const string WaterLight =
        """<MapWaterLight m_Target="Dungeon" m_TraceMode="TraceCamera" LocalAngles="47 180 0"/>""";

    /// <summary>
    /// Kept apart because each goes under a parent of its own: models into the root, colliders
    /// under `Collision`, trees under `PoliteTrees`.
    /// </summary>
    readonly StringBuilder pieces = new(),
        blocks = new(),
        politeTrees = new();
    /// <summary>
    /// Seeded by the kind, so that the same plan gives the same dungeon each time. One roll more or
    /// less, or in another order, changes what is rolled after it.
    /// </summary>
    Dice dice = new((uint)kind.Type);

    DungeonPlan Plan => kind.Plan;

    public string Build()
    {
        // This must come before the text below, which reads the buffers as they are at that
        // moment.
        foreach (var (row, column, mark) in Plan.Places())
            Put(row, column, mark);
        // The floor reaches 60 beyond the cells in both directions. Its model and its collider
        // take the same numbers; the collider is 2 high with its middle at -1, so its top lies at
        // 0.
        int width = Plan.Width * Side + 60,
            depth = Plan.Depth * Side + 60;
        // The ring of light, the altar, the delivery point and the boards all ask for the first
        // `A`, so they stay together when the plan moves it. `Q` likewise serves both the quest
        // and the normal boss.
        return $"""
            <Transform>
              <Transform object="Root">
                <Light object="Light" Kind="Sun" CastsShadow="true" LocalAngles="50 34 0"/>
                {(kind.Hour == Engine.Daytime.Night ? DarkEdges : "")}
                {(kind.Pool.Length > 0 ? WaterLight : "")}
                <Copy of="{folder}Inside/{kind.Type}/Parts/Floor" LocalScale="{width} 1 {depth}"/>
                <MapFieldBehavior FieldType="{kind.Field}" object="Floor" layer="StepOver" with="BoxCollider" BoxCollider.Center="0 -1 0" BoxCollider.Size="{width} 2 {depth}"/>
                {pieces}
                <MapPoliteTrees object="PoliteTrees">{politeTrees}</MapPoliteTrees>
                <Transform object="Collision">{blocks}</Transform>
                <Transform object="MapEffects">
                  <Transform with="Animator" LocalPosition="{First(
                'A'
            )}"><Copy of="{folder}Parts/Glow" object="Ring"/>{AltarMotion}</Transform>
                </Transform>
                <Transform object="Placement">
                  <Transform object="EscapeRoot">
                    <Transform LocalPosition="{First(
                'X'
            )}" with="SphereCollider" SphereCollider.Radius="1.1" SphereCollider.Center="0 1 0" SphereCollider.IsTrigger="true">
                      <Copy of="{folder}Entrance/{kind.Type}/Parts/Gate"/>
                    </Transform>
                  </Transform>
                  <Transform object="EntryPoint" LocalPosition="{First('S')}"/>
                  <Transform object="MenuPoint" LocalPosition="{Plan.At(Plan.Roomiest.Row, Plan.Roomiest.Column)}"/>
                  {Facing("EpisodePoint", 'P')}{Facing("QuestPoint", 'Q')}
                  <Transform object="BossRoot">{Facing("Normal", 'Q')}{Facing("Special", 'R')}</Transform>
                  {All("EnemyRoot", 'e')}{All("ItemRoot", 'i')}{All("TreasureRoot", 't')}
                  <Transform object="AltarRoot" LocalPosition="{First('A')}">
                    <Copy of="{folder}Parts/Altar"/>
                    <Transform with="BoxCollider" BoxCollider.Center="0 1 0" BoxCollider.Size="5 2 2"/>
                  </Transform>
                  <Transform object="DeliveryPoint" LocalPosition="{First('A')}"><Transform LocalPosition="0 0 -1"/></Transform>
                  <Transform object="DeliveryItemRoot" LocalPosition="{First('A')}">{string.Concat(DungeonRecipe.Boards.Select(Board))}</Transform>
                </Transform>
              </Transform>
            </Transform>
            """;
    }

    /// <summary>
    /// Marks without a case, such as `A`, `X`, `e` or `t`, get no piece of their own here, at most
    /// litter; `Build` finds them again by their mark.
    /// </summary>
    void Put(int row, int column, char mark)
    {
        var at = Plan.At(row, column);
        if (kind.Litter.Length > 0 && mark is ',' or 'e' or 'i' or 't' or 'o')
            pieces.Append(Piece("Litter", at, 90 * dice.Next(4)));
        switch (mark)
        {
            case ' ':
                // the wall is hidden while it would cover a battle
                pieces.Append(
                    $"""<MapUnvisualizeObject LocalPosition="{at}" with="BoxCollider" BoxCollider.Center="0 2 0" BoxCollider.Size="{Side} 4 {Side}">{Piece($"Wall{dice.Next(Walls)}", "0 0 0", 90 * dice.Next(4))}</MapUnvisualizeObject>"""
                );
                // The block stands under `Collision`, not inside the object that hides the wall,
                // so it isn't hidden along with it.
                Block(at, 6);
                break;
            case 'w':
                pieces.Append(Piece("Pool", at, 0));
                Block(at, 6);
                break;
            case 'b':
                pieces.Append(Piece("Large", at, 180));
                Block(at, 6);
                break;
            // Bars the way without a model of its own.
            case '#':
                Block(at, 6);
                break;
            // These models are shared by all kinds, and their names come from
            // `DungeonRecipe.Goals`, which needs an entry for each of the three marks.
            case 'T' or 'H' or 'B':
                pieces.Append(
                    $"""<Copy of="{folder}Parts/{DungeonRecipe.Goals[mark].Name}" LocalPosition="{at}" LocalAngles="0 180 0"/>"""
                );
                Block(at, 6);
                break;
            // A tree gets no block here, unlike walls, water and large things.
            case 'o':
                politeTrees.Append(
                    $"""<Copy of="Town/TreeFir1" LocalPosition="{at}" LocalAngles="0 {dice.Next(360)} 0" LocalScale=".65 .42 .65"/>"""
                );
                break;
            // Water lies under the bridge only where the kind has a pool. There is no block, or
            // nobody could cross.
            case '=':
                if (kind.Pool.Length > 0)
                    pieces.Append(Piece("Pool", at, 0));
                pieces.Append(Piece("Bridge", at, Turn(row, column)));
                break;
            // Start and episode point lie on the path, so they get its piece too, besides the
            // point that `Build` sets there.
            case '.' or 'S' or 'P':
                pieces.Append(Piece("Path", at, Turn(row, column)));
                break;
            // The condition itself rolls the dice, and only for this mark; a place that passes
            // rolls once more for its angle. The others stay empty but for litter.
            case ',' when dice.Next() < SmallShare:
                pieces.Append(Piece("Small", at, dice.Next(360)));
                break;
        }
    }

    int Turn(int row, int column) => Plan.IsAcross(row, column) ? 90 : 0;

    string Piece(string name, string at, int turn) =>
        $"""<Copy of="{folder}Inside/{kind.Type}/Parts/{name}" LocalPosition="{at}" LocalAngles="0 {turn} 0"/>""";

    /// <summary>
    /// The middle is at half the height, so that the box stands on the floor: 6 gives 3, and it
    /// reaches from 0 to 6. The division is of whole numbers, so an odd height would sink it by a
    /// half.
    /// </summary>
    void Block(string at, int height) =>
        blocks.Append(
            $"""<Transform LocalPosition="{at}" with="BoxCollider" BoxCollider.Center="0 {height / 2} 0" BoxCollider.Size="{Side} {height} {Side}"/>"""
        );

    /// <summary>
    /// Throws when the plan lacks the mark, so each plan needs at least one `A`, `X`, `S`, `P`, `Q`
    /// and `R`. Further ones are ignored here.
    /// </summary>
    string First(char mark) => Find(mark).First();

    IEnumerable<string> Find(char mark) => Plan.All(mark).Select(place => Plan.At(place.Row, place.Column));

    string Facing(string name, char mark) =>
        $"""<Transform object="{name}" LocalPosition="{First(mark)}" LocalAngles="0 180 0"/>""";

    /// <summary>
    /// Without such a mark the parent is still written, only empty.
    /// </summary>
    string All(string name, char mark) =>
        $"""<Transform object="{name}">{string.Concat(Find(mark).Select(at => $"<Transform LocalPosition=\"{at}\"/>"))}</Transform>""";

    /// <summary>
    /// `place` is the index in `DungeonRecipe.Boards`. Four boards lie evenly about the altar's
    /// middle, at -1.575, -0.525, 0.525 and 1.575; another number of them needs another offset. The
    /// invariant culture keeps the decimal points. Each board starts inactive, and its motion moves
    /// the inner `Board`, so the outer position stays as written.
    /// </summary>
    string Board(int id, int place) =>
        FormattableString.Invariant(
            $"""<Transform object="{id}_Stone" LocalPosition="{place * 1.05 - 1.575} 1.25 -0.1" LocalAngles="0 180 0" active="false" with="Animator"><Copy of="{folder}Parts/Board{id}" object="Board"/>{BoardMotion}</Transform>"""
        );
}
