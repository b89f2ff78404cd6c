/*
 * Binds the same five steps as the zombie calls, prepare to clean-up, to paths under
 * /app-live-game/zombie-intrasquad, with request and response types of their own. The verbs match
 * too: GET for prepare, POST for the rest. The round setting is flatter than its zombie
 * counterpart, with a single stage and no waves, but it reuses that mode's enemy, weapon and item
 * setting types.
 */
using Quorix.Net;

namespace Brevant.Net;

public class AppLiveGameZombieIntrasquadPrepareApi()
    : LiveGameApi<AppLiveGameZombieIntrasquadPrepareRequest, AppLiveGameZombieIntrasquadPrepareResponse>(
        ApiMethod.Get,
        "/app-live-game/zombie-intrasquad/prepare"
    );

[Serializable]
public class AppLiveGameZombieIntrasquadPrepareRequest : LiveGameRequestBase;

/// <summary>
/// The one response here built on LiveGameShopResponse; the others add nothing to ResponseBase.
/// </summary>
[Serializable]
public class AppLiveGameZombieIntrasquadPrepareResponse : LiveGameShopResponse;

public class AppLiveGameZombieIntrasquadStartApi()
    : LiveGameApi<AppLiveGameZombieIntrasquadStartRequest, AppLiveGameZombieIntrasquadStartResponse>(
        ApiMethod.Post,
        "/app-live-game/zombie-intrasquad/start"
    );

[Serializable]
public class AppLiveGameZombieIntrasquadStartRequest : LiveGameRequestBase;

[Serializable]
public class AppLiveGameZombieIntrasquadStartResponse : ResponseBase;

public class AppLiveGameZombieIntrasquadCompleteApi()
    : LiveGameApi<AppLiveGameZombieIntrasquadCompleteRequest, AppLiveGameZombieIntrasquadCompleteResponse>(
        ApiMethod.Post,
        "/app-live-game/zombie-intrasquad/complete"
    );

[Serializable]
public class AppLiveGameZombieIntrasquadCompleteRequest : LiveGameRequestBase;

[Serializable]
public class AppLiveGameZombieIntrasquadCompleteResponse : ResponseBase;

public class AppLiveGameZombieIntrasquadEndApi()
    : LiveGameApi<AppLiveGameZombieIntrasquadEndRequest, AppLiveGameZombieIntrasquadEndResponse>(
        ApiMethod.Post,
        "/app-live-game/zombie-intrasquad/end"
    );

[Serializable]
public class AppLiveGameZombieIntrasquadEndRequest : LiveGameRequestBase;

[Serializable]
public class AppLiveGameZombieIntrasquadEndResponse : ResponseBase;

public class AppLiveGameZombieIntrasquadCleanUpApi()
    : LiveGameApi<AppLiveGameZombieIntrasquadCleanUpRequest, AppLiveGameZombieIntrasquadCleanUpResponse>(
        ApiMethod.Post,
        "/app-live-game/zombie-intrasquad/clean-up"
    );

[Serializable]
public class AppLiveGameZombieIntrasquadCleanUpRequest : LiveGameRequestBase;

[Serializable]
public class AppLiveGameZombieIntrasquadCleanUpResponse : ResponseBase;

[Serializable]
public class LiveGameZombieIntrasquadRoundSetting
{
    public int RoundSettingId;
    public int TalentHp;
    public int InitMagazineCount;
    /// <summary>
    /// The round names its one stage here, where the zombie round reaches a path through each entry
    /// of StageSettings.
    /// </summary>
    public string StageAssetPath;
    public LiveStage LiveStage;
    /// <summary>
    /// A whole number, unlike the float IntervalTime of a zombie wave, so it cannot hold a
    /// fraction.
    /// </summary>
    public int PopInterval;
    public int Time;
    /// <summary>
    /// Enemies hang on the round itself; there is no PopAmount or end condition around them as in
    /// LiveGameZombieWaveSetting.
    /// </summary>
    public LiveGameZombieEnemySetting[] EnemySettings;
    public LiveGameZombieWeaponSetting[] WeaponSettings;
    public LiveGameZombieItemSetting[] ItemSettings;
}
