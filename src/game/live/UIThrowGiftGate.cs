using Quorix;
using Quorix.FutureEx;
using Quorix.SimpleEvent;

namespace Brevant.Live;

/// The gate through which a gift flies from the viewer to the stage.
public class UIThrowGiftGate : UIThrowGiftBase
{
    public static IFuture<UIThrowGiftGate> Create(Transform parent, IDispatcher dispatcher) =>
        UIManager.I.CreateUI<UIThrowGiftGate>("UI/UIThrowGiftGate", parent);

    public override void Open(ThrowGiftParam param) => param.OnThrow?.Invoke("");
}
