/*
 * Defines the calls of the Minority game inside a live, its round setting and its outcome values.
 * Besides the steps from prepare to clean-up, an update call reports the viewer's current choice
 * during a round. The complete call sends the result of the round through the shared scored
 * request and returns points and status.
 */
using Quorix.Net;

namespace Brevant.Net;

public class AppLiveGameMinorityPrepareApi()
    : LiveGameApi<AppLiveGameMinorityPrepareRequest, AppLiveGameMinorityPrepareResponse>(
        ApiMethod.Get,
        "/app-live-game/minority/prepare"
    );

[Serializable]
public class AppLiveGameMinorityPrepareRequest : LiveGameRequestBase;

[Serializable]
public class AppLiveGameMinorityPrepareResponse : LiveGameShopResponse;

public class AppLiveGameMinorityStartApi()
    : LiveGameApi<AppLiveGameMinorityStartRequest, AppLiveGameMinorityStartResponse>(
        ApiMethod.Post,
        "/app-live-game/minority/start"
    );

[Serializable]
public class AppLiveGameMinorityStartRequest : LiveGameRequestBase;

[Serializable]
public class AppLiveGameMinorityStartResponse : ResponseBase;

public class AppLiveGameMinorityCompleteApi()
    : LiveGameApi<AppLiveGameMinorityCompleteRequest, AppLiveGameMinorityCompleteResponse>(
        ApiMethod.Post,
        "/app-live-game/minority/complete",
        RequestDelayType.LiveNormal
    );

[Serializable]
public class AppLiveGameMinorityCompleteRequest : LiveGameScoredRequest;

[Serializable]
public class AppLiveGameMinorityCompleteResponse : LiveGameScoredResponse;

public class AppLiveGameMinorityEndApi()
    : LiveGameApi<AppLiveGameMinorityEndRequest, AppLiveGameMinorityEndResponse>(
        ApiMethod.Post,
        "/app-live-game/minority/end"
    );

[Serializable]
public class AppLiveGameMinorityEndRequest : LiveGameRequestBase;

[Serializable]
public class AppLiveGameMinorityEndResponse : ResponseBase;

public class AppLiveGameMinorityCleanUpApi()
    : LiveGameApi<AppLiveGameMinorityCleanUpRequest, AppLiveGameMinorityCleanUpResponse>(
        ApiMethod.Post,
        "/app-live-game/minority/clean-up"
    );

[Serializable]
public class AppLiveGameMinorityCleanUpRequest : LiveGameRequestBase;

[Serializable]
public class AppLiveGameMinorityCleanUpResponse : ResponseBase;

/// <summary>
/// Uses LiveNormal as the complete call does. It is a Get with an empty answer, so the caller
/// learns nothing about other choices from it.
/// </summary>
public class AppLiveGameMinorityUpdateParamApi()
    : LiveGameApi<AppLiveGameMinorityUpdateParamRequest, AppLiveGameMinorityUpdateParamResponse>(
        ApiMethod.Get,
        "/app-live-game/minority/update-param",
        RequestDelayType.LiveNormal
    );

/// <summary>
/// Index counts from 1, so turn a list position into it by adding one: the second choice, at
/// position 1, is sent as 2. An Index left unset is 0 and names no choice.
/// </summary>
[Serializable]
public class AppLiveGameMinorityUpdateParamRequest : LiveGameRequestBase
{
    public int RoundSettingId;

    /// <summary>The choice at the moment, counted from 1.</summary>
    public int Index;
}

[Serializable]
public class AppLiveGameMinorityUpdateParamResponse : ResponseBase;

[Serializable]
public class LiveGameMinorityRoundSetting
{
    public int RoundSettingId;
    public bool Tutorial;
    public string Text;
    public string Answer;
}

/// <summary>
/// None is 3, not 0, so a field that was never set does not equal None. The spelling of the members
/// is part of their names; renaming one breaks code that uses it.
/// </summary>
public enum LiveGameMinorityStatusType
{
    Abnomal = 1,
    Nomal = 2,
    None = 3,
}
