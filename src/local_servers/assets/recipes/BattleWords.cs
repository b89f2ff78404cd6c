/*
 * Writes the battle screens as XML texts, one file for each. `Files` walks the three tables and
 * the single texts; nearly all of them pass through `Canvas`, which wraps the visible parts and
 * the timed states, and then through `Text`, which gives them their path. Parts and states are
 * bound only by name: a `Move` reaches its target through a path such as `Root/Words`, so an
 * object and the paths that lead to it must be renamed together. `Opening` alone has two linked
 * states: `InFirst` keeps the words at size zero until `playLatter` lets `InLatter` grow them.
 */
namespace LocalServers.Assets.Recipes;

/// <summary>The large words before and after a battle: whom the robot has met, and how it went. All are built from the same few pieces.</summary>
sealed class BattleWords : IRecipe
{
    /// <summary>
    /// `Text` puts this before each name, so it must keep its closing slash.
    /// </summary>
    const string Folder = "Map/Shooting/Prefabs/";

    /// <summary>
    /// Shared by `Opening` and `Next`. Each star starts inactive, so the row looks empty until
    /// whoever shows the screen switches on as many as it needs by `Star1` to `Star5`. `Opening`
    /// also scales the row as `Root/Stars`, which ties its states to the row's name.
    /// </summary>
    const string Stars = """
        <Row object="Stars" at="225 250 300 60" hold="top" Align="0.5 0.5" Spacing="8">
          <Image active="false" object="Star1" at="0 0 56 56" Sprite="Icons/star" Color="Sun"/><Image active="false" object="Star2" at="0 0 56 56" Sprite="Icons/star" Color="Sun"/>
          <Image active="false" object="Star3" at="0 0 56 56" Sprite="Icons/star" Color="Sun"/><Image active="false" object="Star4" at="0 0 56 56" Sprite="Icons/star" Color="Sun"/>
          <Image active="false" object="Star5" at="0 0 56 56" Sprite="Icons/star" Color="Sun"/>
        </Row>
        """;

    /// <summary>The screens that open a battle, by who has asked for it, with their colour.</summary>
    static readonly (string File, string Color)[] Openings =
    [
        ("UIEffect_Opening", "#4F3C9E"),
        ("UIEffect_Opening_StoryBoss", "#A0221A"),
        ("UIEffect_Opening_Continuous", "#144F9B"),
        ("UIEffect_Opening_TimeLimitedBoss", "#A0221A"),
        ("UIEffect_Opening_TimeLimitedUltraBoss", "#DE8F0C"),
    ];

    /// <summary>
    /// The words land unescaped inside a quoted XML attribute in `Warning`, so a quotation mark,
    /// `&amp;` or `&lt;` has to be written here as an XML entity.
    /// </summary>
    static readonly (string File, string Words)[] Warnings =
    [
        ("UIEffect_Emergency_Boss", "大きな気配！"),
        ("UIEffect_Emergency_Continuous", "つぎつぎ来る！"),
    ];

    /// <summary>
    /// Both share the layout and timing of `Victory` and differ only in their words, which go
    /// unescaped into an attribute as those of the warnings do. The badge for speed, the count of
    /// pieces and the stamp start inactive in both; their `Move` lines run by time alone and don't
    /// switch them on.
    /// </summary>
    static readonly (string File, string Words)[] Victories =
    [
        ("UIEffect_Success", "ほぐれた！"),
        ("UIEffect_Success_Boss", "みごと、ほぐれた！"),
    ];

    /// <summary>
    /// The spreads run at once, so every text is complete when this returns: five openings, two
    /// warnings, two victories and seven single screens make sixteen files. `content` isn't read,
    /// so the result depends on nothing but this class. A new screen in the style of an existing
    /// one needs only a row in its table.
    /// </summary>
    public IEnumerable<ContentFile> Files(ContentFolder content) =>
        [
            .. Openings.Select(opening => Text(opening.File, Opening(opening.Color))),
            .. Warnings.Select(warning => Text(warning.File, Warning(warning.Words))),
            .. Victories.Select(victory => Text(victory.File, Victory(victory.Words))),
            Text("UIEffect_Clear_StoryBoss", Stamp),
            Text("UIEffect_Escape", Escape),
            Text("UIEffect_NoEscape_Boss", NoEscape),
            Text("UIEffect_Failed_Boss", Failed),
            Text("UIEffect_Attack_Omen", Omen),
            Text("UIEffect_NoAction", Numb),
            Text("UIEffect_Continuous_Half", Next),
        ];

    /// <summary>The stamp on the card that ends a part of the story.</summary>
    const string Stamp = """
        <Copy of="UI/UIMapStoryStamp"/>
        """;

    /// <summary>
    /// The `CanvasGroup` sits on `Root`, around all the parts, so a single `Move` on
    /// `Root/CanvasGroup.Alpha` fades the whole screen. Every path in `states` therefore starts
    /// with `Root/`. A part without a name is reached by its element's name, as in
    /// `Root/Image/Image/Fill` of `Omen`; another box around such a part would break its path. Both
    /// arguments are put in as they are, so they must be well-formed XML already.
    /// </summary>
    static string Canvas(string parts, string states) =>
        $"""
            <Canvas layer="UI" with="CanvasController Animator AnimEventReceiver" CanvasController.m_Offset="5">
              <Box object="Root" with="CanvasGroup">{parts}</Box>
              <States>{states}</States>
            </Canvas>
            """;

    /// <summary>Two bars close in on the enemy; between them stands its name once it is known.</summary>
    static string Opening(string color) =>
        Canvas(
            $"""
            <Image object="Top" at="-60 -30 870 180" hold="left right top" Color="{color}"/>
            <Image object="Bottom" at="-60 1184 870 180" hold="left right bottom" Color="{color}"/>
            <Text object="EnemyType" at="0 34 750 90" hold="left right top" style="Result"/>
            <Text object="Name" at="0 172 750 50" hold="left right top" style="World"/>
            <Text object="Level" at="0 1212 750 56" hold="left right bottom" style="World" Size="42"/>
            <Text object="Others" at="0 1270 750 40" hold="left right bottom" style="World"/>
            <Tag object="First" active="false" at="24 168 160 44" hold="left top" Color="Tomato" Label.Value="はじめて"/>
            <Tag object="Region" active="false" at="566 168 160 44" hold="right top" Color="Leaf" Label.Value="ごとうち"/>
            {Stars}
            """,
            """
            <State name="InFirst" seconds="0.8" loops="false">
              <Move what="Root/Top/Box.Anchored.Y" keys="0 190, 0.4 30" ease="OutBack"/><Move what="Root/Bottom/Box.Anchored.Y" keys="0 -190, 0.4 -30" ease="OutBack"/>
              <Move what="Root/EnemyType/Transform.LocalScale" keys="0 0 0 1"/><Move what="Root/Name/Transform.LocalScale" keys="0 0 0 1"/><Move what="Root/Level/Transform.LocalScale" keys="0 0 0 1"/>
              <Move what="Root/Stars/Transform.LocalScale" keys="0 0 0 1"/>
            </State>
            <State name="InLatter" seconds="2" loops="false">
              <Event at="0.05" name="BackEffectAppearance"/><Event at="0.3" name="TelopIn"/><Event at="0.3" name="PlayEncountUpSE"/><Event at="0.7" name="ArmTransform"/>
              <Move what="Root/EnemyType/Transform.LocalScale" keys="0.25 0 0 1, 0.5 1 1 1" ease="OutBack"/><Move what="Root/Name/Transform.LocalScale" keys="0.35 0 0 1, 0.6 1 1 1" ease="OutBack"/>
              <Move what="Root/Level/Transform.LocalScale" keys="0.35 0 0 1, 0.6 1 1 1" ease="OutBack"/><Move what="Root/Stars/Transform.LocalScale" keys="0.45 0 0 1, 0.7 1 1 1" ease="OutBack"/>
              <Move what="Root/Top/Box.Anchored.Y" keys="1.7 30, 2 190" ease="InQuad"/><Move what="Root/Bottom/Box.Anchored.Y" keys="1.7 -30, 2 -190" ease="InQuad"/>
              <Move what="Root/CanvasGroup.Alpha" keys="1.75 1, 2 0"/>
            </State>
            <Go from="InFirst" to="InLatter" when="playLatter"/>
            """
        );

    /// <summary>
    /// The band spans 567 to 767 and the words 607 to 727, so both have their middle at 667 and
    /// should be moved together. The alpha dips to 0.6 twice, at 0.5 and 1.1 seconds, which makes
    /// the warning pulse. It reaches 0 at 1.95, the very moment of `OnComplete`, so that event
    /// comes when nothing is visible any more; a change to one of the two times needs the same
    /// change to the other.
    /// </summary>
    static string Warning(string words) =>
        Canvas(
            $"""
            <Image Color="#A0221A88"/><Image object="Band" at="0 567 750 200" hold="left right" Color="#A0221A"/><Text object="Words" at="0 607 750 120" hold="left right" style="Result" Value="{words}"/>
            """,
            """
            <State name="In" seconds="2" loops="false">
              <Event at="0" name="se"/><Event at="1.95" name="OnComplete"/>
              <Move what="Root/CanvasGroup.Alpha" keys="0 0, 0.15 1, 0.5 0.6, 0.8 1, 1.1 0.6, 1.4 1, 1.8 1, 1.95 0"/>
              <Move what="Root/Words/Transform.LocalScale" keys="0 2 2 1, 0.25 1 1 1, 1.8 1.08 1.08 1" ease="OutQuad"/>
            </State>
            """
        );

    /// <summary>The words stand below the freed enemy, which says its own above its head, and the longest ones fit also while they swing.</summary>
    static string Victory(string words) =>
        Canvas(
            $"""
            <Text object="Words" at="0 840 750 110" hold="left right top" style="Result" Size="72" Value="{words}"/>
            <Box object="Normal"/>
            <Image object="Speed" active="false" at="225 960 300 70" hold="top" Sprite="Pieces/tag-tomato"><Text style="Tag" Size="36" Value="はやわざ！"/></Image>
            <Box object="Pieces" active="false" at="225 1040 300 50" hold="top"><Text object="Number" style="World"/></Box>
            <Image object="Stamp" active="false" at="616 236 84 84" hold="right top" Sprite="Pieces/mask-round" Color="Leaf"><Image at="16 16 52 52" Sprite="Icons/check" Color="White"/></Image>
            """,
            """
            <State name="In" seconds="3" loops="false">
              <Event at="0.75" name="MapVictoryLogo"/><Event at="2.7" name="CameraReturnEnd"/>
              <Move what="Root/Words/Transform.LocalScale" keys="0 0 0 1, 0.7 0 0 1, 0.95 1.08 1.08 1, 1.1 1 1 1" ease="OutQuad"/>
              <Move what="Root/Speed/Transform.LocalScale" keys="0 0 0 1, 1.1 0 0 1, 1.3 1 1 1" ease="OutBack"/>
              <Move what="Root/Stamp/Transform.LocalScale" keys="0 0 0 1, 1.3 0 0 1, 1.31 1.8 1.8 1, 1.45 1 1 1" ease="InQuad"/>
              <Move what="Root/CanvasGroup.Alpha" keys="2.7 1, 3 0"/>
            </State>
            """
        );

    /// <summary>
    /// A `static readonly` field and not a constant, since its value comes from a call to `Canvas`.
    /// The three lines read as one sentence: `Name`, then `EnemyType`, then the fixed words that
    /// begin with the particle は. The first two carry no text here and must be filled by whoever
    /// shows the screen. `Text_Multi` starts inactive and adds the line about companions. The fade
    /// ends at 2.8 seconds, exactly as long as the state, so a longer fade needs a longer state.
    /// </summary>
    static readonly string Escape = Canvas(
        """
        <Text object="Name" at="0 190 750 50" hold="left right top" style="World"/><Text object="EnemyType" at="0 240 750 90" hold="left right top" style="Result" Size="56"/><Text at="0 330 750 60" hold="left right top" style="World" Value="は、時間切れで行ってしまった……"/>
        <Text object="Text_Multi" active="false" at="0 390 750 60" hold="left right top" style="World" Value="なかまも、みんないっしょに"/>
        """,
        """
        <State name="In" seconds="2.8" loops="false"><Move what="Root/CanvasGroup.Alpha" keys="0 0, 0.3 1, 2.5 1, 2.8 0"/></State>
        """
    );

    /// <summary>
    /// The toast is 600 wide and starts at 75, which leaves 75 on either side of the 750 wide
    /// screen. Only `Root` is animated, so neither the image nor its text needs a name. The message
    /// is fully visible from 0.1 to 2.1 seconds.
    /// </summary>
    static readonly string NoEscape = Canvas(
        """<Image at="75 430 600 100" Sprite="Pieces/toast"><Text style="Row" Align="Middle" Value="いまは、にげられない！"/></Image>""",
        """<State name="In" seconds="2.4" loops="false"><Move what="Root/CanvasGroup.Alpha" keys="0 0, 0.1 1, 2.1 1, 2.4 0"/></State>"""
    );

    /// <summary>
    /// Three states and no `Go` between them, unlike in `Opening`, so their names are what a caller
    /// has to go by. `Entry` has finished moving after 0.4 of its 2 seconds and simply holds for
    /// the rest. `In` moves nothing, and `Out` starts from alpha 1, where `Entry` ended, so that
    /// the screen doesn't jump when it leaves.
    /// </summary>
    static readonly string Failed = Canvas(
        """
        <Image Color="#28264AB0"/><Text object="Words" at="0 520 750 100" hold="left right" style="Result" Value="またこんど！"/><Text at="0 630 750 60" hold="left right" style="World" Value="相手は、まだここで待っています"/>
        """,
        """
        <State name="Entry" seconds="2" loops="false"><Move what="Root/CanvasGroup.Alpha" keys="0 0, 0.3 1"/><Move what="Root/Words/Transform.LocalScale" keys="0 1.4 1.4 1, 0.4 1 1 1" ease="OutQuad"/></State>
        <State name="In" seconds="0.2" loops="false"/>
        <State name="Out" seconds="0.4" loops="false"><Move what="Root/CanvasGroup.Alpha" keys="0 1, 0.4 0"/></State>
        """
    );

    /// <summary>The omen's bar grows as long as the boss gathers strength: a second here is the whole time there.</summary>
    static readonly string Omen = Canvas(
        """
        <Image at="125 220 500 96" hold="top" Sprite="Pieces/toast">
          <Text at="0 8 500 44" hold="left right top" style="Row" Align="Middle" Value="目をねらって、止めて！"/>
          <Image at="40 56 420 26" hold="left right top" Sprite="Pieces/gauge"><Image object="Fill" at="3 3 414 20" hold="all" Sprite="Pieces/gauge-tomato" Shape="Filled" FillAmount="0"/></Image>
        </Image>
        """,
        """
        <State name="In" seconds="1" loops="false"><Move what="Root/Image/Image/Fill/Image.FillAmount" keys="0 0, 1 1"/></State>
        """
    );

    /// <summary>
    /// `In` is visible after 0.1 seconds and has no fade of its own at the end, so the tint can
    /// stay for as long as the numbness lasts; only `Out` takes it away. `Out` begins at alpha 1,
    /// the value on which `In` stops.
    /// </summary>
    static readonly string Numb = Canvas(
        """
        <Image Color="#D93A2C44"/><Text at="0 620 750 60" hold="left right" style="World" Value="しびれて、うごかない！"/>
        """,
        """
        <State name="In" seconds="0.3" loops="false"><Move what="Root/CanvasGroup.Alpha" keys="0 0, 0.1 1"/></State>
        <State name="Out" seconds="0.3" loops="false"><Move what="Root/CanvasGroup.Alpha" keys="0 1, 0.3 0"/></State>
        """
    );

    /// <summary>
    /// Only the parts are an interpolated string, because they take in `Stars`; the states contain
    /// nothing to fill in. `Remain` has no text of its own here. It springs up within 0.25 seconds
    /// while the stars stand at full size from the start, and everything fades together from 1.1 to
    /// 1.4.
    /// </summary>
    static readonly string Next = Canvas(
        $"""<Text object="Remain" at="0 330 750 100" hold="left right top" style="Result"/>{Stars}""",
        """
        <State name="In" seconds="1.4" loops="false"><Move what="Root/Remain/Transform.LocalScale" keys="0 0 0 1, 0.25 1 1 1" ease="OutBack"/><Move what="Root/CanvasGroup.Alpha" keys="0 1, 1.1 1, 1.4 0"/></State>
        """
    );

    /// <summary>
    /// The one place where a path is put together, so callers give a bare name: `UIEffect_Success`
    /// becomes `Map/Shooting/Prefabs/UIEffect_Success.xml`.
    /// </summary>
    static ContentFile Text(string name, string text) => ContentFile.Text($"{Folder}{name}.xml", text);
}
