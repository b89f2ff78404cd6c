/*
 * Shows and hides a warning effect on the orders of the dispatcher in the screen's Param. OnOpen
 * binds the screen to it; from then on Load makes a hidden copy of the effect, and Play and Stop
 * switch that copy on and off. Load has to finish first, and OnComplete tells its sender when it
 * has.
 */
using System.Collections;
using Quorix.FutureEx;
using Quorix.SimpleEvent;
using Quorix.UGUIExtension;

namespace Brevant.Live;

/// <summary>A warning over the whole screen, which stays until the screen is closed.</summary>
public class UILiveEmergency : AppStackableUI<UILiveEmergency.Param>
{
    public const string AssetPath = "UI/UILiveEmergency";
    const string EffectPath = "Live/Common/Emergency/ui_emergency_common";

    Transform m_root;

    SceneObject? m_effectObj;

    public class Param : UIStacker.DefaultParam
    {
        public required IDispatcher Dispatcher;
    }

    public record LoadParam(Action OnComplete);

    public enum ReceivedEvent
    {
        Play = 0,
        Stop = 1,
        Load = 2,
    }

    public override bool GetMultiTouchBlockSetting() => false;

    protected override void OnBackKey() { }

    protected override IEnumerator OnOpen(Param? param)
    {
        param!.Dispatcher.Bind(this);
        yield break;
    }

    [EventHandler(ReceivedEvent.Load)]
    void Load(LoadParam param) =>
        ResourceManager
            .I.Load<SceneObject>(EffectPath)
            .AddOwner(this)
            .ToFuture()
            .ObserveSuccess(template =>
            {
                m_effectObj = template.Copy(m_root);
                m_effectObj.ActiveSelf = false;
                // The copy has just been switched off, so the search must include inactive
                // objects. An animation event named "se" plays the alarm sound; other names do
                // nothing.
                m_effectObj
                    .GetInChildren<AnimEventReceiver>(inactiveToo: true)
                    ?.SetTrigger(name =>
                    {
                        if (name == "se")
                            SoundManager.I.PlaySe(SoundId.SE.LiveEmergency);
                    });
                param.OnComplete();
            });

    [EventHandler(ReceivedEvent.Play)]
    void Play() => SetShown(true);

    [EventHandler(ReceivedEvent.Stop)]
    void Stop() => SetShown(false);

    void SetShown(bool isShown)
    {
        // Null until Load has finished: a Play before that shows nothing and isn't made up for
        // later.
        m_effectObj?.ActiveSelf = isShown;
    }
}
