using Quorix.Net;

namespace Brevant.Net;

public class AppLiveGameSingPrepareApi()
    : LiveGameApi<AppLiveGameSingPrepareRequest, AppLiveGameSingPrepareResponse>(
        ApiMethod.Get,
        "/app-live-game/sing/prepare"
    );

[Serializable]
public class AppLiveGameSingPrepareRequest : LiveGameRequestBase;

[Serializable]
public class AppLiveGameSingPrepareResponse : LiveGameShopResponse;

public class AppLiveGameSingStartApi()
    : LiveGameApi<AppLiveGameSingStartRequest, AppLiveGameSingStartResponse>(
        ApiMethod.Post,
        "/app-live-game/sing/start"
    );

[Serializable]
public class AppLiveGameSingStartRequest : LiveGameRequestBase;

[Serializable]
public class AppLiveGameSingStartResponse : ResponseBase;

public class AppLiveGameSingCompleteApi()
    : LiveGameApi<AppLiveGameSingCompleteRequest, AppLiveGameSingCompleteResponse>(
        ApiMethod.Post,
        "/app-live-game/sing/complete"
    );

[Serializable]
public class AppLiveGameSingCompleteRequest : LiveGameRequestBase;

[Serializable]
public class AppLiveGameSingCompleteResponse : ResponseBase;

public class AppLiveGameSingEndApi()
    : LiveGameApi<AppLiveGameSingEndRequest, AppLiveGameSingEndResponse>(ApiMethod.Post, "/app-live-game/sing/end");

[Serializable]
public class AppLiveGameSingEndRequest : LiveGameRequestBase;

[Serializable]
public class AppLiveGameSingEndResponse : ResponseBase;

public class AppLiveGameSingCleanUpApi()
    : LiveGameApi<AppLiveGameSingCleanUpRequest, AppLiveGameSingCleanUpResponse>(
        ApiMethod.Post,
        "/app-live-game/sing/clean-up"
    );

[Serializable]
public class AppLiveGameSingCleanUpRequest : LiveGameRequestBase;

[Serializable]
public class AppLiveGameSingCleanUpResponse : ResponseBase;

[Serializable]
public class LiveGameSingRoundSetting
{
    public int RoundSettingId;
    public string BgmTitle;
    public BGM[] BgmList;
    public CdnCredential[] LyricsFileCredentials;
    public CdnCredentialFile MainAudioFile;
    public CdnCredentialFile SubAudioFile;
    public CdnCredentialFile LyricFile;
    public int TimelineAssetId;
    public string TitleImageUrl;
    public int MidiSceneId;
    public string CameraSettingName;
    public int ColorAssetId;
    public LiveStage LiveStage;
}

[Serializable]
public class BGM
{
    public BGMType Type;
    public string Path;
    public CdnCredential[] CdnCredentials;
}

public enum BGMType
{
    Normal = 1,
    OnGuide = 2,
}
