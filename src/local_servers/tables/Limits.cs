using System.Globalization;
using System.IO.Enumeration;
using LocalServers.Assets.Recipes;
using LocalServers.Game;

namespace LocalServers.Tables;

/// <summary>How small and how large numbers of the tables may be. Beyond that a slip, such as a lost point, would keep a player from going on or cost him what he has.</summary>
static class Limits
{
    /// <summary>The story's chapters from which on something is open: later it would stay shut for good.</summary>
    const int LastChapter = 13;

    /// <summary>The last of the story's parts that comes to an end.</summary>
    const int LastPart = 26;

    /// <summary>The first that fits counts. Where a table has a row for each number, the rows' names stand in the place of columns.</summary>
    static readonly (string Tables, string Columns, double Least, double Most)[] s_All =
    [
        ("acts letters", "seconds", 5, 300),
        ("campaigns", "Percentage", 1, 1000),
        // The story sends him home, to a quest and to other towns in these chapters.
        ("constants", "HomeStartEpisodeNum", 0, 2),
        ("constants", "MapMenuStartEpisodeNum MiniMapStartEpisodeNum QuestStartEpisodeNum", 0, 3),
        ("constants", "StationStartEpisodeNum", 0, 6),
        // Then the first quest asks for furniture.
        ("constants", "MyRoomStartEpisodeNum", 0, 4),
        ("constants", "*EpisodeNum", 0, LastChapter),
        // With less room nobody could take the first day's presents.
        ("constants", "BackpackBaseCapacity", 10, 1000),
        ("constants", "MaxNumOfWarps", 1, 1000),
        ("constants", "MiniGameRacePrice", 0, 1000),
        ("constants", "MapLoadRadius", 200, 1000),
        ("constants", "ShootingTime*", 10, 600),
        ("constants", "OpeningEnemyScale EnemyOPHeight*", 1, 10),
        ("constants", "*Sensitivity*", .05, 3),
        // The seventh part asks for fishing: it must have been explained, and a fish be within the robot's throw and see the float.
        ("constants", "FishingOpenEpisodeId", 0, 7),
        ("constants", "FishingCastDistance FishCreateFirstDistance", 20, 250),
        ("constants", "FishCreateDistanceInterval", 5, 100),
        ("constants", "FishDetectDistance", 2, 50),
        ("constants", "FishSizeRatio*", .3, 5),
        ("constants", "FishingAction*", 0, 10),
        ("constants", "FishingHitTime*", .3, 10),
        ("constants", "FishingCursorSpeed FishingAutoCameraSpeed", .05, 2),
        ("constants", "StaminaCoefficientMin", .1, 1),
        ("constants", "StaminaCoefficientMax SpeedRangeMaxCoef", 1, 5),
        // Above this share of the legs' height the robot slides down.
        ("constants", "*HeightRate", .5, 1),
        ("constants", "*Rate *SpeedCoef", .01, 1),
        ("constants", "*", .01, 1000),
        ("consumables", "UsageNum", 1, 99),
        ("consumables", "Value", 0, 3600),
        ("enemies", "AnimSpeed AnimRotateSpeed", .1, 2),
        ("enemies", "AnimReverseProp", 0, 100),
        ("enemies", "SpeedClearTime", 1, 45),
        ("episodes", "BattleNum", 0, 30),
        ("facilities", "UnlockValue", 0, LastChapter),
        ("fields", "FieldId", 1, GroundRecipe.RegionsDrawn),
        ("fields", "SpeedCoef*", .2, 5),
        ("fields", "StaminaConsumptionCoef*", 0, .03),
        ("fields", "DurabilityConsumptionCoef*", 0, .1),
        ("finds", "share", 1, 1000),
        ("furniture", "Width Depth", 1, 24),
        // Players have them under these numbers, and their pages count by the last three digits.
        ("gifts", "Id", 3_000_001, 3_000_999),
        ("gifts", "LocationIndex", 1, 5),
        ("gifts items consumables ornaments ornament_sets", "Rarity", 1, 5),
        ("goods", "coins chips red blue green most rank always", 0, 100_000),
        // Furniture asks for up to three of a material.
        ("items", "Capacity", 3, 999_999_999),
        ("landmarks", "ModelId", 1, MapViewRecipe.LandmarksDrawn),
        ("map_setting", "RecoverySpotGoldAmount", 0, 1000),
        ("map_setting", "StaminaDowntimeMinutes", 0, 60),
        ("map_setting", "ShootingEnemyDistanceFromCamera", 8, 30),
        ("map_setting", "ShootingCameraHeight", 1, 10),
        ("map_setting", "ShootingEnemy*", 1, 6),
        ("map_setting", "MapSaveSeconds", 1, 300),
        ("map_setting", "StaminaAutoRecoveryIntervalSeconds", 1, 600),
        // Who has walked so far gets new ground, and new enemies and places. Later there would be none round him.
        ("map_setting", "MapLoadDistance EnemyNearLoadDistance", 10, 200),
        ("map_setting", "EntityLoadDistance EnemyLoadDistance EnemyFarLoadDistance ApiRequestDistance", 50, 1000),
        ("map_setting", "*MapLoadRange", 300, 3000),
        ("map_setting", "*", 1, 10_000),
        ("messages", "days", 1, 31),
        ("mileage", "points limit", 1, 999),
        ("ornaments ornament_sets", "gold", 0, 100_000),
        ("neighbours", "level", 1, 999),
        ("parameters", "SkillPointMin", 0, 0),
        // Players keep no free points for which there is no room: most would be lost with their next rank.
        ("parameters", "SkillPointMax", 10, 100),
        ("parameters", "Power Armor MaxMovingSpeed", 5, 2000),
        ("parameters", "FuelEfficiency", .1, 2),
        ("parameters", "CoolTime BulletSpeed Accuracy", .1, 5),
        ("performers", "PellomaId", 1, Newcomer.Performers),
        ("presents", "days", 1, 3650),
        ("programmes", "episode", 1, LastChapter),
        ("quests", "QuestId", 1, 99),
        ("quests", "RequiredAmount", 1, 999),
        ("quests", "part", 0, LastPart),
        ("robot_legs", "Durability", 0, 10_000),
        ("robot_legs", "SpeedFor*", 20, 500),
        ("robot_legs", "SpeedLimit", 100, 1000),
        ("robot_legs", "SpeedRangeMinCoef", 10, 100),
        // Below most towns' height nobody could stand still at home.
        ("robot_legs", "Elevation", 300, 5000),
        ("robot_legs", "DistanceForWater", 50, 5000),
        ("robot_legs", "Flexibility", 5, 180),
        ("robot_parts", "AdditionalCapacity", 0, 500),
        ("robot_parts", "AdditionalLoadDistance", 0, 1000),
        ("room_furniture", "PositionX PositionZ", -12, 12),
        ("room_furniture", "PositionY", 0, 10),
        ("side_episodes", "part", 1, LastPart),
    ];

    /// <summary>Refuses a row with such a number. What is no number at all is refused by whoever reads it.</summary>
    internal static void Check(string table, CsvRow row, string[] columns)
    {
        var own = Array.FindAll(s_All, limit => IsAmong(limit.Tables, table));
        if (own.Length == 0)
            return;
        foreach (var column in columns)
        {
            var name = column is "value" or "ParameterMin" or "ParameterMax" ? row[columns[0]] : column;
            var limit = Array.Find(own, limit => IsAmong(limit.Columns, name));
            if (
                limit.Columns is not null
                && double.TryParse(row[column], CultureInfo.InvariantCulture, out var number)
                && !(number >= limit.Least && number <= limit.Most)
            )
                throw row.Error(
                    $"has \"{row[column]}\" for {name}, where a number from {limit.Least} to {limit.Most} belongs"
                );
        }
    }

    /// <summary>A star stands for any end or beginning.</summary>
    static bool IsAmong(string names, string name) =>
        names.Split(' ').Any(one => FileSystemName.MatchesSimpleExpression(one, name, ignoreCase: false));
}
