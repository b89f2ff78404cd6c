/*
 * Connects the penguin duel to the shared flow of OneOnOneGameScene. Before the connection the
 * base class loads the setting, has the controller created from it and waits for Initialize. The
 * result travels from PenguinMain's Finish event through Keep to Complete, which reports it as
 * GetPoint.
 */
using Brevant.Live.Service;
using Brevant.Net;
using Brevant.Realtime;
using Brevant.Realtime.Penguin;
using Quorix;
using Quorix.SimpleEvent;

namespace Brevant;

public class PenguinScene : OneOnOneGameScene<PenguinScene.Parameter, PenguinUIController, PenguinServiceInfo>
{
    public enum Event
    {
        GetPoint = 0,
    }

    public record Parameter(
        int LiveId,
        bool CanTalk,
        IRealtimeGameService Service,
        int CurrentPellomaID,
        CutInBannerSetting? CutInBannerSetting
    ) : IRealtimeGameParam
    {
        public Type SceneType => typeof(PenguinScene);
    }

    protected override string SettingAssetPath => "Setting/LivePenguinSetting";

    protected override PenguinUIController CreateController(SceneObject setting) => PenguinUIController.Create(setting);

    protected override IFuture<bool> Initialize(PenguinUIController controller, Transform setting) =>
        controller.Initialize(Dispatcher, Param!.CurrentPellomaID, setting, Param.LiveId, Param.CutInBannerSetting);

    /// <summary>
    /// Does not end the scene. A further Finish would replace the stored result, as Keep holds one.
    /// </summary>
    [EventHandler(PenguinMain.Event.Finish)]
    void OnFinish(PenguinServiceInfo info) => Keep(info);

    protected override void Complete(PenguinServiceInfo info) => Complete(Event.GetPoint, info);
}
