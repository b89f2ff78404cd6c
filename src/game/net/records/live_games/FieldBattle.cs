/*
 * Defines the calls of the FieldBattle game inside a live and the records that set up a round. The
 * calls use the default delay of LiveGameApi, and their requests carry nothing beyond the live and
 * the game setting. Points come back from the complete call. The round setting is the root of the
 * data: it refers to the item settings for boxes and starting equipment and to the gift items,
 * which hold their own parameter lists.
 */
using Quorix.Net;

namespace Brevant.Net;

public class AppLiveGameFieldBattlePrepareApi()
    : LiveGameApi<AppLiveGameFieldBattlePrepareRequest, AppLiveGameFieldBattlePrepareResponse>(
        ApiMethod.Get,
        "/app-live-game/field-battle/prepare"
    );

[Serializable]
public class AppLiveGameFieldBattlePrepareRequest : LiveGameRequestBase;

[Serializable]
public class AppLiveGameFieldBattlePrepareResponse : LiveGameShopResponse;

public class AppLiveGameFieldBattleStartApi()
    : LiveGameApi<AppLiveGameFieldBattleStartRequest, AppLiveGameFieldBattleStartResponse>(
        ApiMethod.Post,
        "/app-live-game/field-battle/start"
    );

[Serializable]
public class AppLiveGameFieldBattleStartRequest : LiveGameRequestBase;

[Serializable]
public class AppLiveGameFieldBattleStartResponse : ResponseBase;

/// <summary>
/// A Get without a result or a played flag, unlike the games whose complete request is a
/// LiveGameScoredRequest.
/// </summary>
public class AppLiveGameFieldBattleCompleteApi()
    : LiveGameApi<AppLiveGameFieldBattleCompleteRequest, AppLiveGameFieldBattleCompleteResponse>(
        ApiMethod.Get,
        "/app-live-game/field-battle/complete"
    );

[Serializable]
public class AppLiveGameFieldBattleCompleteRequest : LiveGameRequestBase;

[Serializable]
public class AppLiveGameFieldBattleCompleteResponse : LiveGamePointResponse;

public class AppLiveGameFieldBattleEndApi()
    : LiveGameApi<AppLiveGameFieldBattleEndRequest, AppLiveGameFieldBattleEndResponse>(
        ApiMethod.Post,
        "/app-live-game/field-battle/end"
    );

[Serializable]
public class AppLiveGameFieldBattleEndRequest : LiveGameRequestBase;

[Serializable]
public class AppLiveGameFieldBattleEndResponse : ResponseBase;

public class AppLiveGameFieldBattleCleanUpApi()
    : LiveGameApi<AppLiveGameFieldBattleCleanUpRequest, AppLiveGameFieldBattleCleanUpResponse>(
        ApiMethod.Post,
        "/app-live-game/field-battle/clean-up"
    );

[Serializable]
public class AppLiveGameFieldBattleCleanUpRequest : LiveGameRequestBase;

[Serializable]
public class AppLiveGameFieldBattleCleanUpResponse : ResponseBase;

[Serializable]
public class LiveGameFieldBattleRoundSetting
{
    public int RoundSettingId;
    public int PlayerHp;
    public int StartingFloorId;
    public int FieldGroundId;
    public float FieldGroundPosY;
    public LiveStage LiveStage;
    /// <summary>
    /// Whole units here, but InGameAdditionalTime is a float, so adding the two gives a float.
    /// </summary>
    public int InGameTime;
    public float InGameAdditionalTime;
    public LiveGameFieldBattleMissionType MissionType;
    public LiveGameFieldBattleRelationShipType RelationShipType;
    public float ItemBoxHiddenRate;

    /// <summary>The performer's.</summary>
    public string TalentUserId;
    public LiveGameFieldBattleItemSetting[] ItemBoxDropList;
    /// <summary>
    /// A list of its own for the starting floor, so a change to ItemBoxDropList does not reach it.
    /// </summary>
    public LiveGameFieldBattleItemSetting[] ItemBoxDropListStartingFloor;
    /// <summary>
    /// Uses the item type of the drop lists, but as a single entry, so its Weight has no other
    /// entry to compete with.
    /// </summary>
    public LiveGameFieldBattleItemSetting StartEquipmentData;
    public int EnableFootprintsTime;
    public int EnableSmokeTime;
    public int EnableLightTime;
    public LiveGameFieldBattleGiftItemSetting[] GiftItemData;
}

[Serializable]
public class LiveGameFieldBattleItemSetting
{
    public int LiveGameFieldBattleItemSettingId;

    /// <summary>Its share in the draw.</summary>
    public int Weight;
}

[Serializable]
public class LiveGameFieldBattleGiftItemSetting
{
    public int LiveGameFieldBattleGiftItemSettingId;
    public int GiftItemId;
    public int ModelId;
    /// <summary>
    /// Unset, this is 0, which differs from None, whose value is 1.
    /// </summary>
    public LiveGameFieldBattleGiftItemType Type;
    public int Value;
    public LiveGameFieldBattleGiftItemParam[] Params;
}

/// <summary>
/// The pairs come as an array, so finding a key means a search, and the type itself allows the same
/// key twice. Value is text and must be parsed before it is used as a number, unlike the int Value
/// of the gift item.
/// </summary>
[Serializable]
public class LiveGameFieldBattleGiftItemParam
{
    public string Key;
    public string Value;
}

/// <summary>
/// The numbers start at 1, so a field that was not set holds 0 and equals none of the members.
/// </summary>
public enum LiveGameFieldBattleMissionType
{
    Extermination = 1,
    Revellion = 2,
    BattleRoyal = 3,
}

public enum LiveGameFieldBattleRelationShipType
{
    Friendly = 1,
    Rivalry = 2,
}

public enum LiveGameFieldBattleGiftItemType
{
    None = 1,
}
