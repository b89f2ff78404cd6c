/*
 * Gives each numbered effect without a score a small JSON file that points to the clip of a scored
 * one. `Files` gathers the scored paths, picks a family for every other effect by its name, and
 * takes a lender from that family by its number. `PathOf` makes the paths on both sides, so the
 * lookups agree.
 */
using System.Globalization;
using System.Text;
using System.Text.Json;
using System.Text.RegularExpressions;
using Brevant.Audio;
using Sounds;
using SE = SoundId.SE;

namespace LocalServers.Assets.Recipes;

/// Effects that have a number but no score yet: each borrows what suits its name best, so that a scene which asks for it isn't stopped. A score of its own takes its place.
sealed class BorrowedSounds : IRecipe
{
    /// The first that fits counts; of several lenders neighbours take different ones.
    static readonly (string Name, SE[] Lenders)[] Effects =
    [
        ("Footstep|Walk|Run", [SE.MapMoveLegBipedalWalkingRoad1, SE.MapMoveLegBipedalWalkingRoad2, SE.MapMoveLegBipedalWalkingPath1, SE.MapMoveLegBipedalWalkingPath2]),
        ("Wind|Environmental", [SE.MapEnvironmentNight]),
        ("Crow", [SE.MapDungeonSeagull]),
        ("GateClose|Disappear|Delete|Flyaway|MoveOut", [SE.PellGateClose]),
        ("Gate|Warp", [SE.PellGateOpen]),
        ("Steam|Water", [SE.MapNoiseWater]),
        ("Quake|Siren|Distress", [SE.StoryEmergencyAlarm]),
        ("Count|Sec$", [SE.LiveCount]),
        ("Win|Succe|NewRecord|Complete|Rankup|Revival", [SE.RpsWin, SE.LiveSuccess]),
        ("Lose|Miss|Failed|GameOver|Fall|LostCoin", [SE.LiveFailed]),
        ("Shot|Gun|Rocket|Canon|Injection", [SE.ShoothingBulletFire, SE.MapBattleBullet]),
        ("Break|Explosion|works|Granede|Beam|Defeat|Frame", [SE.MapEnemyDeath_Explode]),
        ("Hit|Punch|Damage|Block|Tsukkomi|Jump", [SE.MapBattleHit, SE.MapBattleHitSpot]),
        ("Cheer", [SE.GayaWow01_01]),
        ("Coin|Chip|Point|Get|Heal", [SE.MapItemGet1, SE.MapItemGet2]),
        ("Start|Begu?in|Ready|Title", [SE.LiveGameStartSynthe]),
        ("End|Finish", [SE.LiveGameEndSynthe]),
        ("Roid|Robo|Motion|Machine|Move", [SE.StoryTentativeRobotMotion1, SE.StoryTentativeRobotMotion2]),
        ("Open|Appear|Show|Birth|Eyes|Orb|Light|Glitter", [SE.MapQuestIconAppearance, SE.LiveAccessoryChange]),
        ("", [SE.LiveCardNext, SE.LiveTapItem, SE.GiftThrowPointAppear]),
    ];

    public IEnumerable<ContentFile> Files(ContentFolder content)
    {
        // Two outputs with the same path would make `ToDictionary` throw.
        var scored = Output.All().ToDictionary(output => output.Path, output => output.Mixer);
        foreach (var effect in Enum.GetValues<SE>().Where(effect => effect > 0 && !scored.ContainsKey(PathOf(effect))))
        {
            // Order decides: a name with `GateClose` must meet its own row before the broader
            // `Gate`. The empty pattern at the end fits every name, so `First` always finds a row.
            var lenders = Effects.First(family => Regex.IsMatch(effect.ToString(), family.Name)).Lenders;
            // With four lenders, number 10 takes the third, 11 the fourth and 12 the first again.
            // A lender must have a score itself, or `scored[clip]` throws.
            string clip = PathOf(lenders[(int)effect % lenders.Length]);
            yield return Data(PathOf(effect), new { m_Id = (int)effect, m_Clip = clip, m_Group = scored[clip] });
        }
    }

    /// <summary>
    /// The invariant culture keeps the path the same on every machine.
    /// </summary>
    static string PathOf(SE effect) => string.Format(CultureInfo.InvariantCulture, SoundResourceHolder.SeAssetPathFormat, (int)effect);

    static ContentFile Data(string path, object data)
    {
        // Serialized once, so the text and the bytes can't differ.
        string text = JsonSerializer.Serialize(data);
        return new ContentFile(path + ".json", text, () => Encoding.UTF8.GetBytes(text));
    }
}
