using Quorix.Net;

namespace Brevant.Net;

public class AppLiveGameVisitPrepareApi()
    : LiveGameApi<AppLiveGameVisitPrepareRequest, AppLiveGameVisitPrepareResponse>(
        ApiMethod.Get,
        "/app-live-game/visit/prepare"
    );

[Serializable]
public class AppLiveGameVisitPrepareRequest : LiveGameRequestBase;

[Serializable]
public class AppLiveGameVisitPrepareResponse : ResponseBase
{
    public LiveGameVisitRoundSetting[] RoundSettings;
    public int[] LiveShopCategoryList;
}

public class AppLiveGameVisitStartApi()
    : LiveGameApi<AppLiveGameVisitStartRequest, AppLiveGameVisitStartResponse>(
        ApiMethod.Post,
        "/app-live-game/visit/start"
    );

[Serializable]
public class AppLiveGameVisitStartRequest : LiveGameRequestBase;

[Serializable]
public class AppLiveGameVisitStartResponse : ResponseBase;

public class AppLiveGameVisitCompleteApi()
    : LiveGameApi<AppLiveGameVisitCompleteRequest, AppLiveGameVisitCompleteResponse>(
        ApiMethod.Post,
        "/app-live-game/visit/complete"
    );

[Serializable]
public class AppLiveGameVisitCompleteRequest : LiveGameRequestBase;

[Serializable]
public class AppLiveGameVisitCompleteResponse : ResponseBase;

public class AppLiveGameVisitEndApi()
    : LiveGameApi<AppLiveGameVisitEndRequest, AppLiveGameVisitEndResponse>(ApiMethod.Post, "/app-live-game/visit/end");

[Serializable]
public class AppLiveGameVisitEndRequest : LiveGameRequestBase;

[Serializable]
public class AppLiveGameVisitEndResponse : ResponseBase;

public class AppLiveGameVisitCleanUpApi()
    : LiveGameApi<AppLiveGameVisitCleanUpRequest, AppLiveGameVisitCleanUpResponse>(
        ApiMethod.Post,
        "/app-live-game/visit/clean-up"
    );

[Serializable]
public class AppLiveGameVisitCleanUpRequest : LiveGameRequestBase;

[Serializable]
public class AppLiveGameVisitCleanUpResponse : ResponseBase;

[Serializable]
public class LiveGameVisitRoundSetting
{
    public int RoundSettingId;
    public CommonItem[] Rewards;
    public MyRoomVisitDataSet MyRoomVisitDataSet;
}

/// <summary>The room that the performer visits.</summary>
[Serializable]
public class MyRoomVisitDataSet
{
    public string UserId;
    public string UserName;
    public string MyRoomName;
    public sbyte[] UnlockStatusMap;
    public UserMyRoomObject[] ObjectList;
    public UserMyRoomDecorationSet DecorationSet;
    public UserMyRoomDecorationBlock[] UserMyRoomDecorationBlocks;
}
