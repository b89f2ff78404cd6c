using Brevant.Net;

namespace LocalServers.Tables;

/// <summary>The numbers by which the game and its rules go.</summary>
public sealed partial class MasterData
{
    /// <summary>Fields of the map's settings that no client uses, so that the table needn't have them.</summary>
    static readonly string[] s_UnreadSettings =
    [
        nameof(ClientMapSetting.ClientMapSettingId),
        nameof(ClientMapSetting.StaminaConsumptionCoefficientForRoad),
        nameof(ClientMapSetting.StaminaConsumptionCoefficientForGrass),
        nameof(ClientMapSetting.StaminaConsumptionCoefficientForPath),
        nameof(ClientMapSetting.MoveSpeedCoefForRoad),
        nameof(ClientMapSetting.MoveSpeedCoefForPath),
        nameof(ClientMapSetting.MoveSpeedCoefForGrass),
        nameof(ClientMapSetting.PlantTreeCount),
        nameof(ClientMapSetting.PlantFlowerCount),
        nameof(ClientMapSetting.ShootingEnemyMovableAreaWidth),
        nameof(ClientMapSetting.ShootingEnemyMovableAreaUpperLimit),
        nameof(ClientMapSetting.ShootingEnemyMovableAreaLowerLimit),
        nameof(ClientMapSetting.ShootingEnemyMovableAreaDepth),
        nameof(ClientMapSetting.ShootingEnemyTargetSizeXS),
        nameof(ClientMapSetting.ShootingEnemyTargetSizeXL),
    ];

    /// <summary>Constants without which the game opens things before their lessons, no ground appears, no fish bites or nobody is warned in time: it has no good value of its own for these.</summary>
    static readonly string[] s_NeededConstants =
    [
        "HomeStartEpisodeNum",
        "MapMenuStartEpisodeNum",
        "MapMaterialStartEpisodeNum",
        "MapNoticeEpisodeNum",
        "QuestStartEpisodeNum",
        "RealJumpStartEpisodeNum",
        "MiniMapStartEpisodeNum",
        "ShootingSelectEpisodeNum",
        "DialogShowBossLosingStreakCount",
        "NearCityDistance",
        "NearConvenienceDistance",
        "RaderAreaRadius",
        "DungeonRaderAreaRadius",
        "MapLoadRadius",
        "ShootingHideDistance",
        "OpeningEnemyScale",
        "FishingOpenEpisodeId",
        "FishDetectDistance",
        "FishingCastDistance",
        "FishCreateFirstDistance",
        "StaminaCautionRate",
        "StaminaDangerRate",
        "WaterSinkTipsDistance",
    ];

    public ClientConstantData[] Constants { get; }
    internal RuleNumbers Numbers { get; }
    public UserParameterInfo[] Parameters { get; }
    public ClientMapSetting MapSetting { get; }

    ClientConstantData[] ReadConstants() =>
        [
            .. Table("constants")
                .With(s_NeededConstants)
                .Rows.Select(
                    (row, i) =>
                        new ClientConstantData { ConstantDataId = i + 1, Value = $"{row["name"]}:{ReadConstant(row)}" }
                ),
        ];

    /// <summary>`most` is where the story needs something that would open later: nobody could go on.</summary>
    static float ReadConstant(CsvRow row) =>
        row.Fraction("value") is var value && !(value > row.NumberIfAny("most"))
            ? value
            : throw row.ErrorIn("value", $"but the story needs it from {row["most"]} on");

    UserParameterInfo[] ReadParameters() =>
        Table("parameters")
            .With(Enum.GetNames<UserParameterType>())
            .Read<UserParameterInfo>(
                (parameter, _) => parameter.UserParameterInfoId = (int)parameter.UserParameterType
            );
}
