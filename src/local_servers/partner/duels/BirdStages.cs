using Brevant.Net;

namespace LocalServers.Partner.Duels;

/// <summary>What stands on the bird game's table: pots of honey in piles round the hive in the middle.</summary>
static class BirdStages
{
    const int Small = 1,
        Middle = 2,
        Large = 3;

    const float PotSize = 0.7f,
        Gap = 0.02f;

    public static readonly List<LiveGameBirdObjectSetting> Pots = [Pot(Small, 100), Pot(Middle, 200), Pot(Large, 300)];

    /// <summary>The piles of each stage, by their places, from the foot to the top.</summary>
    static readonly (float X, float Z, int[] Pots)[][] stages =
    [
        [
            (-1.6f, 1.4f, [Small, Middle, Large]),
            (0, 1.9f, [Small, Middle]),
            (1.6f, 1.4f, [Small, Middle, Large]),
            (-1.9f, -.4f, [Small, Middle]),
            (1.9f, -.4f, [Small, Middle]),
            (0, -1.7f, [Small, Middle]),
        ],
        [
            (-2, 2, [Small, Small, Middle]),
            (2, 2, [Small, Small, Middle]),
            (-2, -2, [Small, Middle, Large]),
            (2, -2, [Small, Middle, Large]),
            (0, 1.8f, [Large]),
            (0, -1.8f, [Middle]),
        ],
        [
            (-1.5f, 1.6f, [Small]),
            (-.5f, 2, [Small, Middle]),
            (.5f, 2, [Small, Middle]),
            (1.5f, 1.6f, [Small]),
            (-2, .3f, [Small, Middle, Large]),
            (2, .3f, [Small, Middle, Large]),
            (-1, -1.8f, [Middle]),
            (1, -1.8f, [Middle]),
        ],
        [
            (-2, 1.2f, [Middle]),
            (-1.2f, 2, [Small, Large]),
            (0, 1.7f, [Small, Small]),
            (1.2f, 2, [Small, Large]),
            (2, 1.2f, [Middle]),
            (-1.8f, -1.4f, [Small, Middle]),
            (0, -2, [Large]),
            (1.8f, -1.4f, [Small, Middle]),
        ],
        [
            (-1.9f, 1.9f, [Small, Middle]),
            (-.9f, 1.9f, [Small, Middle]),
            (.9f, 1.9f, [Small, Middle]),
            (1.9f, 1.9f, [Small, Middle]),
            (-1.9f, -.9f, [Large]),
            (1.9f, -.9f, [Large]),
            (0, -1.9f, [Small, Middle, Large]),
        ],
    ];

    public static int Count => stages.Length;

    public static LiveGameBirdRoundSetting Make(int stage) =>
        new()
        {
            LiveGameBirdRoundSettingId = stage + 1,
            StageSetting = new LiveGameBirdStageSetting
            {
                LiveGameBirdStageSettingId = stage + 1,
                ObjectMap =
                [
                    .. stages[stage]
                        .SelectMany(pile => pile.Pots.Select((pot, floor) => Entry(pot, pile.X, floor, pile.Z))),
                ],
            },
        };

    static LiveGameBirdStageSettingObjectMap Entry(int pot, float x, int floor, float z) =>
        new()
        {
            Type = pot,
            Position = Xyz(x, PotSize / 2 + floor * (PotSize + Gap), z),
            Scale = Xyz(1, 1, 1),
            Rotate = Xyz(0, MathF.Atan2(x, z) * 180 / MathF.PI, 0),
        };

    static LiveGameBirdStageSettingXyz Xyz(float x, float y, float z) =>
        new()
        {
            PX = x,
            PY = y,
            PZ = z,
        };

    static LiveGameBirdObjectSetting Pot(int kind, float points) =>
        new()
        {
            ObjectSettingId = kind,
            AssetPath = $"BirdBox{kind}",
            ObjectPoint = points,
        };
}
