using System.Globalization;
using Brevant;

namespace LocalServers.Assets.Recipes;

/// <summary>Effects of battles (bursts of sparks, rings and paper in the colours of marbles and ribbons), and the motions by which pressure points circle an enemy.</summary>
sealed class BattleRecipe : IRecipe
{
    const string Sun = "#FFC629",
        White = "#FFF9EE",
        Violet = "#7A5CCB";

    /// <summary>Names of these motions by eye type. Their files lie in `Map/Enemy/Points`.</summary>
    static readonly string[] Ways = ["Belt", "Boil", "Roll", "Tangle", "Flutter"];

    /// <summary>Colours of the marbles that fall out of pressure points.</summary>
    static readonly (string Spark, string Color)[] Marbles =
    [
        ("1", "#F0523F"),
        ("2", "#2F86E0"),
        ("3", "#58BF8A"),
        ("Purple", Violet),
    ];

    /// <summary>Colours of the ribbon on a parcel, by how rare it is. The light in which its enemy comes out has a number of its own.</summary>
    static readonly (string Rarity, string Exposure, string Color)[] Ribbons =
    [
        ("1", "3", "#F2B21B"),
        ("2", "2", "#C9CFDD"),
        ("3", "1", "#58BF8A"),
        ("101", "101", "#F0523F"),
    ];

    /// <summary>Colours of the rays behind whoever appears: by how rare an enemy is, for a giant and for a performer.</summary>
    static readonly (string Who, string Color, int Size)[] Shine =
    [
        ("Enemy", White, 15),
        ("Enemy_1", "#8FE0B4", 15),
        ("Enemy_2", "#DDE4F2", 17),
        ("Enemy_3", Sun, 19),
        ("Enemy_4", "#FF9A86", 21),
        ("Enemy_5", "#FFB7E6", 23),
        ("Boss", "#A98CFF", 26),
        ("Chara", "#FFE08A", 19),
    ];

    public IEnumerable<ContentFile> Files(ContentFolder content) =>
        [
            .. Shine.Select(one => Text($"Map/Effect/Gyro{BackEffectOf(one.Who)}", Rays(one.Color, one.Size))),
            .. from points in Enumerable.Range(1, 5)
            from eyes in Enumerable.Range(1, Ways.Length)
            select Text(
                $"Map/Enemy/Prefabs/WeakPoints/WeakPointsAnimation_{points}_{eyes:D3}",
                $"""<Copy of="Map/Enemy/Points/{Ways[eyes - 1]}"/>"""
            ),
            .. Marbles.Select(marble =>
                Text(
                    $"Map/Shooting/Prefabs/WeakPointBreakEffect_{marble.Spark}",
                    Effect(
                        Ring(Sun, 3.2),
                        Burst("Spark", 14, Sun, White, speed: 9, size: .55, seconds: .5),
                        Burst("Dust", 3, marble.Color, marble.Color, speed: 5, size: .45, seconds: 1.3, gravity: 14)
                    )
                )
            ),
            // the way that a pressure point has come
            .. Marbles.Select(marble =>
                Text(
                    $"Map/Enemy/Prefabs/TrailParticle_{marble.Spark}",
                    $"""<Transform with="TrailRenderer" TrailRenderer.Material="Map/Effect/Trail{marble.Spark}" TrailRenderer.Seconds="0.45" TrailRenderer.Width="0 0.3, 1 0"/>"""
                )
            ),
            .. Ribbons.SelectMany(ribbon =>
                (ContentFile[])
                    [
                        Text(
                            $"Map/Effect/EnemyAppearanceInMap_{ribbon.Rarity}",
                            Effect(Burst("Dust", 16, White, ribbon.Color, speed: 3, size: 1.1, seconds: .7))
                        ),
                        Text(
                            $"Map/Effect/EnemyExposureInBattle_{ribbon.Exposure}",
                            Effect(
                                Ring(ribbon.Color, 9),
                                Burst("Spark", 22, ribbon.Color, White, speed: 8, size: .7, seconds: .8)
                            )
                        ),
                    ]
            ),
            Text(
                "Map/Effect/EnemyAppearance_FrontEffect",
                Effect(
                    Ring(Violet, 12),
                    Burst("Spark", 24, Violet, White, speed: 10, size: .8, seconds: .9),
                    Burst("Dust", 12, Violet, "#4F3C9E", speed: 4, size: 1.6, seconds: 1)
                )
            ),
            // what flies into the robot after a victory
            Text("Map/Effect/InhaledCoin", Thing($"{MapResourceEntity.TreasureBoxDownloadPath}Parts/Coin", 1.4)),
            Text("Map/Effect/InhaledMemoryPiece", Thing("Map/Shooting/Piece", 3)),
            .. ((string[])["RedSpark", "GreenSpark", "BlueSpark"]).Select(thing =>
                Text($"Map/Effect/Inhaled{thing}", Thing("Map/Shooting/Marble", 3))
            ),
            .. from kind in (string[])["GyroEnemyDeath", "GyroBossDeath"]
            from eyes in Enumerable.Range(1, 5)
            select Text(
                $"Map/Enemy/Prefabs/{kind}_{eyes:D3}",
                Effect(
                    FallenPiece,
                    PrizeLight,
                    Ring(White, 8),
                    Burst("Spark", 26, Sun, White, speed: 8, size: .7, seconds: .9),
                    Burst("Confetti", 18, "#F0523F", "#2F86E0", speed: 7, size: .3, seconds: 2, gravity: 6),
                    Burst("Confetti", 18, Sun, "#58BF8A", speed: 7, size: .3, seconds: 2, gravity: 6)
                )
            ),
        ];

    /// <summary>What is left of an enemy: it falls, and spins where it lands.</summary>
    const string FallenPiece = """
        <Transform with="Animator">
          <Transform object="SpreadingRoot"><Transform object="MemoryPieceRoot" LocalPosition="0.9 0 -0.4">
            <Transform object="MemoryPiece" with="Body SphereCollider" SphereCollider.Radius="0.24"><Copy of="Map/Shooting/Piece" LocalScale="3 3 3"/></Transform>
          </Transform></Transform>
          <States><State name="Left" seconds="1" loops="false"><Event at="0.2" name="PlaySoulSound"/></State></States>
        </Transform>
        """;

    /// <summary>The freed gift shines, at night too.</summary>
    const string PrizeLight = """<Light Kind="Point" Range="9" Intensity="1" LocalPosition="1.4 2.4 -3"/>""";

    static string BackEffectOf(string who) =>
        who.Split('_') is [var kind, var rarity]
            ? $"{kind}Appearance_BackEffect_{rarity}"
            : $"{who}Appearance_BackEffect";

    /// <summary>Rays that follow the camera and lie over the ground too. Their middle is empty, for the enemy or performer at whom the camera looks.</summary>
    static string Rays(string color, int size) =>
        $"""
            <Transform with="Animator">
              <SpriteRenderer object="Rays" Sprite="Map/Effect/RaysPicture" Material="Map/Effect/Rays" Color="{color}" Size="{size} {size}" LocalPosition="0 0 19"/>
              <States>
                <State name="In" seconds="0.4" then="Turn"><Move what="Rays/Transform.LocalScale" keys="0 0.1 0.1 1, 0.4 1 1 1" ease="OutBack"/></State>
                <State name="Turn" seconds="24" loops="true"><Move what="Rays/Transform.LocalAngles.Z" keys="0 0, 24 360"/></State>
              </States>
            </Transform>
            """;

    static string Effect(params string[] parts) => $"<Transform>{string.Concat(parts)}</Transform>";

    /// <summary>It lies over the ground too, which would cut off its lower half.</summary>
    static string Ring(string color, double size) =>
        string.Create(
            CultureInfo.InvariantCulture,
            $"""<Particles Material="Map/Effect/RingOver" Recipe.Seconds="0.5" Recipe.Loops="false" Recipe.Rate="0" Recipe.Bursts="0 1" Recipe.From="Point" Recipe.Lifetime="0.35 0.35" Recipe.StartSpeed="0 0" Recipe.StartSize="{size} {size}" Recipe.StartColorA="{color}" Recipe.StartColorB="{color}" Recipe.SizeOverLife="0 0.1, 1 1"/>"""
        );

    static string Burst(
        string picture,
        int count,
        string from,
        string to,
        double speed,
        double size,
        double seconds,
        double gravity = 0
    ) =>
        string.Create(
            CultureInfo.InvariantCulture,
            $"""<Particles Material="Map/Effect/{picture}" Recipe.Seconds="0.5" Recipe.Loops="false" Recipe.Rate="0" Recipe.Bursts="0 {count}" Recipe.Maximum="{count}" Recipe.InWorld="true" Recipe.From="Sphere" Recipe.FromSize="0.3 0.3 0.3" Recipe.Lifetime="{seconds * .6} {seconds}" Recipe.StartSpeed="{speed * .4} {speed}" Recipe.StartSize="{size * .5} {size}" Recipe.StartColorA="{from}" Recipe.StartColorB="{to}" Recipe.Drag="3" Recipe.Gravity="{gravity / 9.81}" Recipe.Spin="-240 240" Recipe.SizeOverLife="0 1, 0.6 0.8, 1 0"/>"""
        );

    static string Thing(string model, double size) =>
        string.Create(
            CultureInfo.InvariantCulture,
            $"""<Transform><Copy of="{model}" LocalScale="{size} {size} {size}"/></Transform>"""
        );

    static ContentFile Text(string path, string text) => ContentFile.Text($"{path}.xml", text);
}
