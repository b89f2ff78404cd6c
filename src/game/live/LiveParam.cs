using Brevant.Net;
using Quorix;

namespace Brevant;

public partial class LiveScene
{
    /// <summary>The parameters of the live scene: the live to show, and the way to it.</summary>
    public class LiveParam(
        int realtimeLiveId,
        LiveInfo liveInfo,
        GameScene? scene,
        DorneAuthInfo? authInfo,
        bool fallbackCDN,
        int rejoinCount,
        int liveJoinCount,
        int liveWatchTime
    )
    {
        /// <summary>The live's id while it goes on right now; 0 for an archive.</summary>
        public int RealtimeLiveId { get; private set; } = realtimeLiveId;
        public LiveInfo LiveInfo { get; private set; } = liveInfo;

        /// <summary>The scene from which the live was entered.</summary>
        public Type? PrevSceneType { get; private set; } = scene?.GetType();
        public bool IsPrevSceneMyRoomEdit;

        /// <summary>The parameters of the room from which the live was entered.</summary>
        public MyRoomScene.SceneParam? PrevRoom { get; private set; } = (scene as MyRoomScene)?.Param;
        public bool IsMapStory;
        public DorneAuthInfo? DorneAuthInfo = authInfo;
        public OpeningLiveParam? OpeningLive;
        public MessageLiveParam? MessageLive;

        /// <summary>True when the live is played from the CDN instead of its own connection.</summary>
        public bool FallbackCDN { get; private set; } = fallbackCDN;
        public int RejoinCount { get; private set; } = rejoinCount;

        /// <summary>The number of lives that the viewer has watched for several minutes.</summary>
        public int LiveJoinCount = liveJoinCount;

        /// <summary>Seconds that he has seen of this one before.</summary>
        public int LiveWatchTime = liveWatchTime;

        /// <summary>Screens that the home opens again after the live.</summary>
        public MyRoomScene.ReOpenUIParam? ReOpenUI;

        public LiveParam(int realtimeLiveId, LiveInfo liveInfo, GameScene? scene)
            : this(realtimeLiveId, liveInfo, scene, null, false, 0, -1, 0) { }

        public LiveParam(LiveInfo liveInfo, GameScene? scene)
            : this(-1, liveInfo, scene) { }

        public LiveParam(LiveInfo liveInfo, GameScene? scene, bool isPrevSceneMyRoomEdit, MessageLiveParam? messageLive)
            : this(liveInfo, scene)
        {
            IsPrevSceneMyRoomEdit = isPrevSceneMyRoomEdit;
            MessageLive = messageLive;
        }

        public bool IsRealtimeLive => RealtimeLiveId > 0;
        public bool IsError => LiveInfo.LiveData.GetLiveStatusState() == LiveStatusState.Error;

        /// <summary>Takes over which live it is; counts and screens stay.</summary>
        public void Apply(LiveParam other)
        {
            RealtimeLiveId = other.RealtimeLiveId;
            LiveInfo = other.LiveInfo;
            PrevSceneType = other.PrevSceneType;
            IsPrevSceneMyRoomEdit = other.IsPrevSceneMyRoomEdit;
            PrevRoom = other.PrevRoom;
            IsMapStory = other.IsMapStory;
            DorneAuthInfo = other.DorneAuthInfo;
            OpeningLive = other.OpeningLive;
            MessageLive = other.MessageLive;
            FallbackCDN = other.FallbackCDN;
        }

        public void SetLiveInfo(LiveInfo info) => LiveInfo = info;

        public void SetFallbackCDN(bool isFallback) => FallbackCDN = isFallback;

        public void SetPrevSceneType(Type? type) => PrevSceneType = type;

        public void IncrementRejoinCount() => RejoinCount++;
    }

    public class MessageLiveParam
    {
        public bool IsFirstPriority;
        public bool FromNoticeUI;
    }

    /// <summary>Why the viewer leaves the live, and what opens afterwards.</summary>
    public class LiveExitParam
    {
        public bool IsOpenLiveMenu;
        public bool IsKick;
        public bool IsEmergency;
        public bool IsDisconnect;
        public bool IsShowOpinionDialog;
    }

    public class RejoinParam
    {
        public bool FallbackCDN;
    }
}
