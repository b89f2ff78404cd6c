/*
 * Binds five live-game calls to their verbs and paths under /app-live-game/zombie and holds the
 * settings that describe a round. Prepare is a GET; start, complete, end and clean-up are POSTs.
 * The request classes add no fields of their own, so what they carry comes from
 * LiveGameRequestBase. LiveGameZombieRoundSetting is the root of a tree: a round holds stages, a
 * stage holds waves and a wave holds enemies, while weapons, items and support points hang
 * directly on the round.
 */
using Quorix.Net;

namespace Brevant.Net;

public class AppLiveGameZombiePrepareApi()
    : LiveGameApi<AppLiveGameZombiePrepareRequest, AppLiveGameZombiePrepareResponse>(
        ApiMethod.Get,
        "/app-live-game/zombie/prepare"
    );

[Serializable]
public class AppLiveGameZombiePrepareRequest : LiveGameRequestBase;

/// <summary>
/// Extends LiveGameShopResponse, where the other four responses here extend ResponseBase, so shop
/// data is at hand after prepare and not after start.
/// </summary>
[Serializable]
public class AppLiveGameZombiePrepareResponse : LiveGameShopResponse;

public class AppLiveGameZombieStartApi()
    : LiveGameApi<AppLiveGameZombieStartRequest, AppLiveGameZombieStartResponse>(
        ApiMethod.Post,
        "/app-live-game/zombie/start"
    );

[Serializable]
public class AppLiveGameZombieStartRequest : LiveGameRequestBase;

[Serializable]
public class AppLiveGameZombieStartResponse : ResponseBase;

public class AppLiveGameZombieCompleteApi()
    : LiveGameApi<AppLiveGameZombieCompleteRequest, AppLiveGameZombieCompleteResponse>(
        ApiMethod.Post,
        "/app-live-game/zombie/complete"
    );

[Serializable]
public class AppLiveGameZombieCompleteRequest : LiveGameRequestBase;

[Serializable]
public class AppLiveGameZombieCompleteResponse : ResponseBase;

public class AppLiveGameZombieEndApi()
    : LiveGameApi<AppLiveGameZombieEndRequest, AppLiveGameZombieEndResponse>(
        ApiMethod.Post,
        "/app-live-game/zombie/end"
    );

[Serializable]
public class AppLiveGameZombieEndRequest : LiveGameRequestBase;

[Serializable]
public class AppLiveGameZombieEndResponse : ResponseBase;

public class AppLiveGameZombieCleanUpApi()
    : LiveGameApi<AppLiveGameZombieCleanUpRequest, AppLiveGameZombieCleanUpResponse>(
        ApiMethod.Post,
        "/app-live-game/zombie/clean-up"
    );

[Serializable]
public class AppLiveGameZombieCleanUpRequest : LiveGameRequestBase;

[Serializable]
public class AppLiveGameZombieCleanUpResponse : ResponseBase;

[Serializable]
public class LiveGameZombieRoundSetting
{
    public int RoundSettingId;

    /// <summary>The performer's.</summary>
    public int TalentHp;
    public LiveGameZombieStageSetting[] StageSettings;
    public LiveStage LiveStage;
    public int InitMagazineCount;
    public LiveGameZombieWeaponSetting[] WeaponSettings;
    public LiveGameZombieItemSetting[] ItemSettings;
    public LiveGameZombieSupportPointSetting SupportPointSetting;
}

/// <summary>A floor.</summary>
[Serializable]
public class LiveGameZombieStageSetting
{
    public int Floor;
    public string StageAssetPath;
    public ZombieTransitionType TransitionType;
    /// <summary>
    /// Text whatever the TransitionType, so a reader that needs a number has to parse it.
    /// </summary>
    public string TransitionParam;
    public bool CanPlayGacha;
    public LiveGameZombieWaveSetting[] WaveSettings;
}

[Serializable]
public class LiveGameZombieWaveSetting
{
    public int PopAmount;
    public LiveGameZombieEnemySetting[] EnemySettingList;
    /// <summary>
    /// Null means no value was given, which differs from 0; test HasValue before reading it. The
    /// same goes for IntervalTime.
    /// </summary>
    public int? EndConditionType;
    public float? IntervalTime;
}

/// <summary>
/// Used by the waves here and directly by LiveGameZombieIntrasquadRoundSetting, so a changed field
/// touches both kinds of round.
/// </summary>
[Serializable]
public class LiveGameZombieEnemySetting
{
    public int GiftItemId;
    public int ModelId;
    public int Hp;
    public int Power;
    public float Speed;
    public int AttackCount;
    public int Weight;
    public int KnockBackThreshold;
    public float ViewingAngle;
    public float ViewingDistance;
    public float SearchInterval;
    public float MovingInterval;
}

[Serializable]
public class LiveGameZombieWeaponSetting
{
    public int WeaponSettingId;
    public int GiftItemId;
    public int ModelId;
    public int Rarity;
    public bool ContainGacha;
    public int Durability;
    public int[] Damages;
    public int MaxBalletCount;
    public float ReloadInterval;
    public float ShotInterval;
}

[Serializable]
public class LiveGameZombieItemSetting
{
    public int ItemSettingId;
    public int GiftItemId;
    public int ModelId;
    public float LifeTime;
    public int Damage;
    public ZombieItemBuffType BuffType;
    /// <summary>
    /// To be read together with BuffType: the number alone does not say which effect it belongs to.
    /// </summary>
    public float BuffValue;
}

[Serializable]
public class LiveGameZombieSupportPointSetting
{
    public int SupportSettingId;
    public int ConditionType;
    public int Threshold;
    public int SubThreshold;
}

public enum ZombieTransitionType
{
    WaveEnd = 1,
    Interval = 2,
}

/// <summary>
/// Numbering starts at 1, so a field that was never filled holds 0, which is neither None nor Slow.
/// A switch needs a default arm for it.
/// </summary>
public enum ZombieItemBuffType
{
    None = 1,
    Slow = 2,
}
