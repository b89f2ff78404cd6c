using System.Globalization;
using System.IO.Enumeration;
using Brevant.Net;
using LocalServers.Assets.Recipes;
using LocalServers.Game;

namespace LocalServers.Tables;

/// <summary>What may stand in single cells: how small and how large numbers may be, which words are of no use, and which texts can't be empty. Beyond that a slip, such as a lost point, would keep a player from going on or cost him what he has.</summary>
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
        // With less time newcomers lose against the story's first boss.
        ("constants", "ShootingTimeBoss", 30, 300),
        ("constants", "ShootingTimeCommon", 20, 300),
        ("constants", "ShootingTimeContinuous", 40, 600),
        ("constants", "OpeningEnemyScale EnemyOPHeight*", 1, 10),
        ("constants", "SwipeSensitivityMiddle GyroSensitivityMiddle", .15, 2),
        ("constants", "*Sensitivity*", .05, 3),
        // The seventh part asks for fishing: it must have been explained, and a fish be within the robot's throw and see the float.
        ("constants", "FishingOpenEpisodeId", 0, 7),
        ("constants", "FishingCastDistance", 60, 250),
        ("constants", "FishCreateFirstDistance", 20, 100),
        ("constants", "FishCreateDistanceInterval", 5, 100),
        ("constants", "FishDetectDistance", 4, 50),
        ("constants", "FishSizeRatio*", .3, 5),
        ("constants", "FishingAction*", 0, 10),
        ("constants", "FishingHitTime*", .8, 10),
        ("constants", "FishingCursorInputMaxDistance", 10, 150),
        ("constants", "FishingCursorSpeed FishingAutoCameraSpeed", .05, 2),
        ("constants", "StaminaCoefficientMin", .1, 1),
        ("constants", "StaminaCoefficientMax SpeedRangeMaxCoef", 1, 5),
        // Above this share of the legs' height the robot slides down.
        ("constants", "SlipHeightRate", .9, 1),
        ("constants", "SlowHeightRate", .5, .95),
        ("constants", "StaminaDangerRate", .05, .3),
        ("constants", "StaminaCautionRate", .2, .6),
        // Slower the robot counts as standing.
        ("constants", "*SpeedCoef", .25, 1),
        ("constants", "*Rate", .01, 1),
        // Outside these the robot stops on gentle slopes, or in the hills.
        ("constants", "*MaxAngleX", 10, 90),
        ("constants", "AfterGlowAngle", .1, 9),
        // The first legs sink after 100 m.
        ("constants", "WaterSinkTipsDistance", 10, 95),
        // Nothing stands between the player and an enemy.
        ("constants", "ShootingHideDistance", 15, 300),
        ("constants", "NearCityDistance NearConvenienceDistance", 30, 1000),
        ("constants", "DialogShowBossLosingStreakCount", 1, 5),
        ("constants", "RaderAreaRadius", 150, 1000),
        ("constants", "DungeonRaderAreaRadius", 20, 300),
        ("constants", "*", .01, 1000),
        ("consumables", "UsageNum", 1, 99),
        ("consumables", "Value", 0, 3600),
        ("enemies", "EyeType", 1, (int)EnemyEyeType.Boss1),
        ("enemies", "AnimSpeed AnimRotateSpeed", .1, 1.2),
        ("enemies", "AnimReverseProp", 0, 100),
        ("enemies", "SpeedClearTime", 1, 45),
        ("episodes", "BattleNum", 0, 15),
        ("facilities", "UnlockValue", 0, LastChapter),
        ("fields", "FieldId", 1, GroundRecipe.RegionsDrawn),
        ("fields", "SpeedCoef*", .5, 2),
        ("fields", "StaminaConsumptionCoef*", 0, .008),
        ("fields", "DurabilityConsumptionCoef*", 0, .03),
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
        ("map_setting", "RecoverySpotRecoveryAmount", 10, 300),
        ("map_setting", "RecoverySpotGoldAmount", 0, 1000),
        ("map_setting", "StaminaDowntimeMinutes", 0, 60),
        ("map_setting", "ShootingEnemyDistanceFromCamera", 10, 19),
        ("map_setting", "ShootingCameraHeight", 1, 10),
        ("map_setting", "ShootingEnemyTargetSize*", 1.6, 4),
        ("map_setting", "ShootingEnemySize*", 1.2, 4.5),
        ("map_setting", "MapSaveSeconds", 10, 300),
        ("map_setting", "MapSaveDistance", 200, 5000),
        // A way is measured from the robot's last middle of the world: it must be longer than all that are asked for.
        ("map_setting", "MoveFloatOriginDistance", 700, 10_000),
        ("map_setting", "StaminaAutoRecoveryIntervalSeconds", 5, 180),
        ("map_setting", "FishDistanceBetween", 5, 80),
        // Who has walked so far gets new ground, and new enemies and places. Later there would be none round him.
        ("map_setting", "MapLoadDistance EnemyNearLoadDistance", 10, 200),
        ("map_setting", "EntityLoadDistance EnemyLoadDistance", 50, 400),
        ("map_setting", "ApiRequestDistance", 50, 600),
        ("map_setting", "EnemyFarLoadDistance", 200, 1000),
        ("map_setting", "*MapLoadRange", 300, 3000),
        ("map_setting", "*", 1, 10_000),
        ("messages", "days", 1, 31),
        ("mileage", "points limit", 1, 999),
        ("neighbours", "level", 1, 999),
        ("ornaments ornament_sets", "gold", 0, 100_000),
        ("parameters", "SkillPointMin", 0, 0),
        // Players keep no free points for which there is no room: most would be lost with their next rank.
        ("parameters", "SkillPointMax", 10, 100),
        ("parameters", "Power Armor", 5, 2000),
        ("parameters", "MaxMovingSpeed", 50, 400),
        ("parameters", "FuelEfficiency", .2, 1.2),
        // A slower marble falls behind the spot at which the player aims.
        ("parameters", "BulletSpeed", 1.5, 5),
        ("parameters", "CoolTime Accuracy", .1, 5),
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
        // The story leads to places 400 m high, and well below its limit a robot slips.
        ("robot_legs", "Elevation", 510, 5000),
        ("robot_legs", "DistanceForWater", 50, 5000),
        ("robot_legs", "Flexibility", 5, 180),
        ("robot_parts", "AdditionalCapacity", 0, 500),
        ("robot_parts", "AdditionalLoadDistance", 0, 1000),
        ("room_furniture", "PositionX PositionZ", -12, 12),
        ("room_furniture", "PositionY", 0, 10),
        ("side_episodes", "part", 1, LastPart),
    ];

    /// <summary>Words that their lists have for others. Nobody could free such a gift, wear such hair, or win such a quiz.</summary>
    static readonly (string Table, string Column, string Words)[] s_Useless =
    [
        ("campaigns", "BoostType", "RecoverySpotNum EnemyMaxNum MapItemMaxSpawnNum"),
        ("cities", "CityType", "StationCity SatelliteCity SuburbTown"),
        ("furniture", "Category", "Clerk Doorway GameMachine"),
        ("gifts", "ObjectSize", "None"),
        ("goods", "shop", "Heliport"),
        ("lives", "Tags", "OnAir ReAir"),
        ("ornaments", "OrnamentType", "Hair"),
        ("ornament_sets", "OrnamentType", "Accessory Hair"),
        ("quests", "Category", "NotOpen Local"),
        ("quiz", "Answer", "None"),
    ];

    /// <summary>Columns with what players read to know a thing, or what to do. Only the people of the audience may have no name.</summary>
    static readonly string[] s_Read =
    [
        "Name",
        "ShortName",
        "Title",
        "MedalName",
        "Text",
        "ClearConditionText",
        "ClearConditionDescription",
    ];

    /// <summary>Refuses a row with such a number or word. What is no number at all is refused by whoever reads it.</summary>
    internal static void Check(string table, CsvRow row, string[] columns)
    {
        foreach (var (_, column, words) in s_Useless.Where(useless => useless.Table == table))
            if (row[column].Split('|').Intersect(words.Split(' ')).FirstOrDefault() is { } word)
                throw row.ErrorIn(column, "which is of no use there", word);
        foreach (var column in s_Read.Intersect(columns))
            if (row[column] == "" && (table, column) is not ("audience", "Name"))
                row.Tell(column, "is empty, where players read something.");
        var own = Array.FindAll(s_All, limit => IsAmong(limit.Tables, table));
        foreach (var column in columns)
        {
            var name = column is "value" or "ParameterMin" or "ParameterMax" ? row[columns[0]] : column;
            var limit = Array.Find(own, limit => IsAmong(limit.Columns, name));
            if (
                limit.Columns is not null
                && double.TryParse(row[column], CultureInfo.InvariantCulture, out var number)
                && !(number >= limit.Least && number <= limit.Most)
            )
                throw row.ErrorIn(name, $"where a number from {limit.Least} to {limit.Most} belongs", row[column]);
        }
    }

    /// <summary>A star stands for any end or beginning.</summary>
    static bool IsAmong(string names, string name) =>
        names.Split(' ').Any(one => FileSystemName.MatchesSimpleExpression(one, name, ignoreCase: false));
}
