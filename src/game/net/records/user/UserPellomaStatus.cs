/*
 * Serializable records on how a user stands with performers, tied to each other by PellomaId. A
 * change arrives as another UserPellomaStatus: FindApply looks up the entry with the same id
 * through GetPellomaStatus, and Apply overwrites part of that entry in place, so whoever holds it
 * sees the new values.
 */
namespace Brevant.Net;

/// <summary>How the user stands with a performer.</summary>
[Serializable]
public class UserPellomaStatus
{
    public int PellomaId;
    public PellomaEmotionType PellomaEmotionType;
    public ExpGauge LevelGauge;
    public UserSideEpisode[] UserSideEpisodeList;

    /// <summary>Applies the values that a live or an episode raises.</summary>
    public void Apply(UserPellomaStatus status)
    {
        // PellomaId and PellomaEmotionType keep their values, whatever the argument holds. The
        // episode array is taken by reference, so both records share it afterwards.
        LevelGauge = status.LevelGauge;
        UserSideEpisodeList = status.UserSideEpisodeList;
    }
}

[Serializable]
public class UserCommentLevel
{
    public int PellomaId;
    public int Level;
    public int Point;
}

public enum PellomaEmotionType
{
    Favorite1 = 1,
    Favorite2 = 2,
    Favorite3 = 3,
    Favorite4 = 4,
    Favorite5 = 5,
    Favorite6 = 6,
    Favorite7 = 7,
    Favorite8 = 8,
}

[Serializable]
public class PellomaAchievement
{
    public int Id;
    public int Rarity;
    public bool Unlocked;
    public string Description;
    public string MedalName;
    public CommonMissionStatus Status;
}

[Serializable]
public class PellomaProfile
{
    public int IllustrationId;
    public int AutographId;
    public PellomaProfileEntry[] Entries;
}

[Serializable]
public class PellomaProfileEntry
{
    public string Name;
    public string Content;
}

public static class UserPellomaStatusExtension
{
    /// <summary>
    /// Gives the first match, or null when the list is null, empty or lacks the id. Entries
    /// themselves must not be null.
    /// </summary>
    public static UserPellomaStatus? GetPellomaStatus(this UserPellomaStatus[]? list, int pellomaId) =>
        list?.FirstOrDefault(status => status.PellomaId == pellomaId);

    /// <summary>Applies the change to the entry of the same performer. Does nothing without one.</summary>
    public static void FindApply(this UserPellomaStatus[]? list, UserPellomaStatus? apply)
    {
        if (apply is not null)
            list.GetPellomaStatus(apply.PellomaId)?.Apply(apply);
    }
}
