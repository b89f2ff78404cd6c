namespace Brevant.Net;

/// <summary>The parts of the user's state that a call changed. What is absent stays as it was; lists are merged entry by entry.</summary>
[Serializable]
public class UserDataSet
{
    public User? User;
    public UserCurrentGold? CurrentGold;
    public UserRank? UserRank;
    public UserCommentLevel? UserCommentLevel;
    public UserCommentLevel[]? UserCommentLevelList;
    public UserParameter? UserParameter;
    public UserLocation? UserLocation;
    public Stamina? Stamina;
    public UserItem[]? UserItems;
    public UserConsumableItem[]? UserConsumableItems;
    public UserGiftItem[]? UserGiftItems;
    public UserGiftPiece[]? UserGiftPieces;
    public UserOrnamentItem[]? UserOrnamentItems;
    public UserOrnamentItemSet[]? UserOrnamentItemSetList;
    public UserMyRoomObject[]? UserMyRoomObjects;
    public UserMyRoomDecoration[]? UserMyRoomDecoration;
    public UserMyRoomStorage[]? UserMyRoomStorageList;
    public UserMyRoomCatalog[]? UserMyRoomCatalogList;
    public UserMyRoomShopItem[]? UserMyRoomShopItemList;
    public UserMyRoomShopItemGroup[]? UserMyRoomShopItemGroupList;
    public UserPellomaStatus[]? UserPellomaStatusList;
    public UserLive[]? UserLiveList;
    public UserCity[]? UserCities;
    public UserStation[]? UserStations;
    public UserMapAttribute? UserMapAttribute;
    public UserCharacter? UserCharacter;
    public UserKizunaPoint? UserKizunaPoint;
    public UserEquipmentSet[]? UserEquipmentSetList;
    public UserGiftItemBook[]? UserGiftItemBookList;
    public UserMainEpisode? UserMainEpisode;
    public UserSideEpisode[]? UserSideEpisodes;
    public UserMileage? UserMileage;
    public UserSnsInfo? UserSnsInfo;
    public UserQuest[]? UserQuests;
    public SignboardForUpdate[]? SignboardForUpdateList;
    public ItemExpireAttention[]? ItemExpireAttentionList;
    public InAppNotification[]? InAppNotificationList;
    public InLiveNotification[]? InLiveNotificationList;
    public MapGeneralTalk[]? MapGeneralTalkList;
    public QuestLocation[]? OpenQuestLocations;
    public QuestLocation? NearestQuestLocation;
    public Radio[]? RadioList;
    public bool ResetDestinationQuest;
    public QuestLocation? OpenChildQuestLocation;
    public bool UpdatePoi;
    public Tip[]? PreferredTips;

    /// <summary>The user's standing with a performer. The list of all of them must be present.</summary>
    public UserPellomaStatus? GetPellomaStatus(Pelloma pelloma) =>
        UserPellomaStatusList.GetPellomaStatus(pelloma.PellomaId);

    /// <summary>The user's comment level with a performer. The list must be present and hold the performer once at most.</summary>
    public UserCommentLevel? GetCommentLevel(int pellomaId) =>
        UserCommentLevelList!.SingleOrDefault(level => level.PellomaId == pellomaId);
}
