/*
 * Runs the bird duel on the steps of OneOnOneGameScene, which loads the setting, creates the
 * controller and awaits Initialize before the connection. BirdMain's Finish event only stores the
 * result. When the scene succeeds, the base class passes the stored result to Complete, which
 * sends it on as GetPoint.
 */
using Brevant.Live.Service;
using Brevant.Net;
using Brevant.Realtime;
using Brevant.Realtime.Bird;
using Quorix;
using Quorix.SimpleEvent;

namespace Brevant;

public class BirdScene : OneOnOneGameScene<BirdScene.Parameter, UIController, BirdServiceInfo>
{
    public enum Event
    {
        GetPoint = 0,
    }

    public record Parameter(
        int LiveId,
        bool CanTalk,
        IRealtimeGameService Service,
        int CurrentPellomaId,
        CutInBannerSetting? CutInBannerSetting
    ) : IRealtimeGameParam
    {
        public Type SceneType => typeof(BirdScene);
    }

    protected override string SettingAssetPath => "Setting/LiveBirdSetting";

    protected override UIController CreateController(SceneObject setting) => UIController.Create(setting);

    protected override IFuture<bool> Initialize(UIController controller, Transform setting) =>
        controller.Init(Dispatcher, setting, Param!.CurrentPellomaId, Param.LiveId, Param.CutInBannerSetting);

    [EventHandler(BirdMain.Event.Finish)]
    void OnFinish(BirdServiceInfo info) => Keep(info);

    /// <summary>
    /// Reached only with a stored result; without one the base class completes with nulls.
    /// </summary>
    protected override void Complete(BirdServiceInfo info) => Complete(Event.GetPoint, info);
}
