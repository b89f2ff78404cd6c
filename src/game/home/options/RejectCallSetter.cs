using Quorix;

namespace Brevant.Net;

/// <summary>Sets whether performers may call the player. An object serves one change.</summary>
public sealed class RejectCallSetter
{
    readonly Future<bool> m_Processing = new();

    /// <summary>Completes with whether calls are accepted now.</summary>
    public IFuture<bool> RequestRejectCall(bool nowflag, int liveId, bool needConfirmDialog)
    {
        var api = new UserSettingUpdateCallRejectionApi { Param = { IsRejectCall = nowflag, LiveId = liveId } };
        api.OnSuccess += response =>
        {
            var isRejected = response.UserSetting.IsRejectCall;
            MasterDataManager.I.UserSetting!.IsRejectCall = isRejected;
            if (needConfirmDialog)
                UIManager.I.OpenOkDialog(
                    "",
                    nowflag ? MessageId.LiveData.LiveOptionCallOff : MessageId.LiveData.LiveOptionCallOn,
                    () => m_Processing.Success(!isRejected)
                );
            else
                m_Processing.Success(!isRejected);
        };
        NetworkManager.I.Request(api);
        return m_Processing;
    }
}
