/*
 * Supplies the fruits duel's parts to OneOnOneGameScene: the setting's path, the controller and
 * its initialisation. The base class calls them in that order before it connects. FruitsMain's
 * Finish event leaves a result through Keep, and the base class hands it to Complete once the
 * scene succeeds.
 */
using Brevant.Live.Service;
using Brevant.Net;
using Brevant.Realtime;
using Brevant.Realtime.Fruits;
using Quorix;
using Quorix.SimpleEvent;

namespace Brevant;

public class FruitsScene : OneOnOneGameScene<FruitsScene.Parameter, FruitsUIController, FruitsServiceInfo>
{
    public enum Event
    {
        GetPoint = 0,
    }

    public record Parameter(
        int LiveId,
        IRealtimeGameService Service,
        bool CanTalk,
        int CurrentBattleVTberID,
        CutInBannerSetting? CutInBannerSetting
    ) : IRealtimeGameParam
    {
        public Type SceneType => typeof(FruitsScene);
    }

    protected override string SettingAssetPath => "Setting/LiveFruitsSetting";

    protected override FruitsUIController CreateController(SceneObject setting) => FruitsUIController.Create(setting);

    /// <summary>
    /// CurrentBattleVTberID and LiveId are both int, so the compiler does not notice if they are
    /// swapped.
    /// </summary>
    protected override IFuture<bool> Initialize(FruitsUIController controller, Transform setting) =>
        controller.Initialize(Dispatcher, Param!.CurrentBattleVTberID, setting, Param.LiveId, Param.CutInBannerSetting);

    [EventHandler(FruitsMain.Event.Finish)]
    void OnFinish(FruitsServiceInfo info) => Keep(info);

    protected override void Complete(FruitsServiceInfo info) => Complete(Event.GetPoint, info);
}
