/*
 * Shows the throw through a gate, whose picture is a texture that the effect delivers when it is
 * created. Opening the screen switches the gate on, and the end of the effect's animation switches
 * it off. Closing the screen doesn't touch m_root.
 */
using Quorix;
using Quorix.FutureEx;
using Quorix.SimpleEvent;

namespace Brevant.Live;

/// <summary>The gate through which a gift flies from the viewer to the stage.</summary>
public class UIThrowGiftGate : UIThrowGiftBase
{
    const string GateAssetPath = "UI/UIThrowGiftGate";

    SceneObject m_root;
    LiveGiftThrowEffectGate m_gateEffect;
    Picture m_renderImage;

    protected override IGiftThrowEffect m_throwEffect => m_gateEffect;

    public static IFuture<UIThrowGiftGate> Create(Transform parent, IDispatcher dispatcher) =>
        UIManager
            .I.CreateUI<UIThrowGiftGate>(GateAssetPath, parent)
            .ObserveSuccess(screen => screen.Initialize(dispatcher));

    protected override void Initialize(IDispatcher dispatcher)
    {
        // Subscribed before the base class initializes the effect, so that an event raised during
        // that call isn't missed.
        m_gateEffect.OnEffectCreate += texture => m_renderImage.Texture = texture;
        m_gateEffect.OnAnimationEnd += () => m_root.ActiveSelf = false;
        m_root.ActiveSelf = false;
        base.Initialize(dispatcher);
    }

    protected override void OnOpen() => m_root.ActiveSelf = true;
}
