using Quorix;

namespace Brevant.Net;

/// <summary>Sets whether performers may call the player. An object serves one change.</summary>
public sealed class RejectCallSetter
{
    readonly Future<bool> m_Processing = new();

    /// <summary>Completes with whether calls are accepted now, also when the server refuses the change.</summary>
    public IFuture<bool> RequestRejectCall(bool nowflag, int liveId, bool needConfirmDialog)
    {
        var setting = MasterDataManager.I.UserSetting!;
        NetworkManager.I.Request(
            new UserSettingUpdateCallRejectionApi { Param = { IsRejectCall = nowflag, LiveId = liveId } },
            response =>
            {
                setting.IsRejectCall = response.UserSetting.IsRejectCall;
                if (needConfirmDialog)
                    UIManager.I.OpenOkDialog(
                        "",
                        nowflag ? MessageId.LiveData.LiveOptionCallOff : MessageId.LiveData.LiveOptionCallOn,
                        End
                    );
                else
                    End();
            },
            End
        );
        return m_Processing;

        void End() => m_Processing.Success(!setting.IsRejectCall);
    }
}
