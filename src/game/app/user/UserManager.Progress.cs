using Brevant.Net;

namespace Brevant;

/// <summary>How far the user has come: places, quests, episodes, tutorials, performers.</summary>
public partial class UserManager
{
    public UserCity? FindUserCity(int cityId) => UserCityList?.Find(city => city.CityId == (ulong)cityId);

    public UserStation? FindUserStation(int cityId) =>
        UserStationList?.Find(station => station.CityId == (ulong)cityId);

    public void ApplyUserStation(UserStation[]? stations) => Each(stations, ApplyUserStation);

    public void ApplyUserStation(UserStation? station)
    {
        if (station is not null && !UserStationList!.Exists(held => held.CityId == station.CityId))
            UserStationList.Add(station);
    }

    public UserQuest? FindUserQuest(int questId) => UserQuestList?.Find(quest => quest.QuestId == questId);

    // Code that has used one of these pieces of news clears it.
    public void ClearUpdatePoi() => UserDataSet!.UpdatePoi = false;

    public void ClearOpenQuestLocation() => UserDataSet!.OpenQuestLocations = null;

    public void ClearNearestQuestLocation() => UserDataSet!.NearestQuestLocation = null;

    public void ClearOpenChildQuestLocation() => UserDataSet!.OpenChildQuestLocation = null;

    public void ApplyMainEpisode(MainEpisode? episode) => MainEpisode = episode ?? MainEpisode;

    /// <summary>The whole gift that the story wants to see on a stage; 0 for none.</summary>
    public int GiftForStage =>
        MainEpisode is { IsClearCompleteGiftItem: true, TargetId: var gift }
        && GetBookByGiftId(gift) is { IsRegistered: true }
            ? gift
            : 0;

    /// <summary>True when the main story has reached this episode.</summary>
    public bool IsQualifiedEpisodeNum(int num) => MainEpisode?.EpisodeNum >= num;

    public bool IsQualifiedMyRoomOpen() =>
        IsQualifiedEpisodeNum((int)MasterDataManager.I.GetTmpDataFromKey("MyRoomStartEpisodeNum"));

    public bool IsEndDividedTutorial(DividedTutorialFlag flag) => m_User?.IsEndDividedTutorial(flag) == true;

    public bool IsEndLiveTutorial() =>
        IsEndDividedTutorial(DividedTutorialFlag.LiveView)
        && IsEndDividedTutorial(DividedTutorialFlag.HowToUseGiftItem);

    public UserMyRoomShopItemGroup? FindUserMyRoomShopItemGroup(int groupId) =>
        UserDataSet?.UserMyRoomShopItemGroupList?.FirstOrDefault(group => group.MyRoomShopItemGroupId == groupId);

    public UserPellomaStatus? FindPellomaInfo(int pellomaId) =>
        UserDataSet?.UserPellomaStatusList.GetPellomaStatus(pellomaId);

    public int GetCurrentFavoriteLevel(int pellomaId) => FindPellomaInfo(pellomaId)?.LevelGauge.Level ?? 0;

    public PellomaEmotionType GetCurrentFavoriteEmotion(int pellomaId) =>
        FindPellomaInfo(pellomaId)?.PellomaEmotionType ?? PellomaEmotionType.Favorite1;

    /// <summary>Returns null when the server prefers no tips at all.</summary>
    public List<Tip>? GetPreferredTipsList(TipTransitionCategory category) =>
        PreferredTipsList is { Count: > 0 } tips ? tips.FindAll(tip => tip.IsShow(category)) : null;
}
