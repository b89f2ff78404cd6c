using Brevant.Net;
using Quorix.Pelloma;
using Quorix.Pelloma.Media;

namespace Brevant.Live;

/// <summary>Before a performer phones somebody, the viewers are asked who would like it.</summary>
public class CallOfferTrack : TrackBase<CallOfferTrackInfo>
{
    AppGameUIStacker m_stacker;

    /// <summary>False for players who reject calls or are still in the tutorial.</summary>
    static bool MayBeCalled =>
        MasterDataManager.I.UserSetting?.IsRejectCall != true
        && UserManager.I.IsEndDividedTutorial(DividedTutorialFlag.LiveView)
        && UserManager.I.IsEndDividedTutorial(DividedTutorialFlag.HowToUseGiftItem);

    protected override void OnInitialize(CallOfferTrackInfo info) =>
        m_stacker = new SceneObject($"UIStacker_{Object.Name}", Object.Parent).Add<AppGameUIStacker>();

    protected override void OnSync(CallOfferTrackInfo info)
    {
        if (info.Status == CallOfferState.Offering && Comm!.IsRealtimeLive && MayBeCalled)
            m_stacker.Push<CallOfferUI>(CallOfferUI.AssetPath, new CallOfferUI.Param { OnSelect = OnSelect });
        // The question may still be on its way: this waits for it.
        else if (info.Status == CallOfferState.After)
            m_stacker.Pop();
    }

    void OnSelect(bool isOffered)
    {
        if (isOffered)
            NetworkManager.I.Request(new PhoneAnswerCallableEnqueteApi { Param = { LiveId = Comm!.LiveID } }, false);
        m_stacker.Pop();
    }

    protected override void OnDispose() => m_stacker.Dispose();
}
