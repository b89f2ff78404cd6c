using Brevant.Live;
using Brevant.Net;
using Quorix;
using Quorix.FutureEx;

namespace Brevant.EventOperations;

/// <summary>Where a cut-scene of a script waits for the player's own hand.</summary>
sealed class SequenceHooks(EventManager manager, int yellModelId)
{
    const string Question = "dialog",
        GiftThrow = "MapStory_Common_0000_GiftChange_Loop";

    /// <summary>The cut-scene goes on whatever the player answers.</summary>
    public void OnKey(string name, IHasLockable holder)
    {
        if (name != Question)
            return;
        // It lies over the way out of the cut-scene, so that the back key answers it.
        var stacker = SequenceManager.I.UIStacker;
        var held = holder.HandledLock();
        var isAnswered = false;
        stacker.Push<UIMapOpeningStoryDialog>(
            UIMapOpeningStoryDialog.AssetPath,
            new UIMapOpeningStoryDialogParam
            {
                OnClickButton = () =>
                {
                    if (isAnswered)
                        return;
                    isAnswered = true;
                    stacker.Pop();
                    held.Dispose();
                },
            }
        );
    }

    /// <summary>Lets the part loop until the player has thrown the gift. Ends all other loops at once, since they wait for nothing.</summary>
    public void OnChange(string name, IFuture<bool> process, IHasLockable holder)
    {
        if (name != GiftThrow || yellModelId < 1 || manager.Dispatcher is not { } dispatcher)
        {
            process.Success(true);
            return;
        }
        UIThrowGiftGate
            .Create(manager.Transform, dispatcher)
            .ObserveFail(_ => process.Success(true))
            .ObserveSuccess(gate =>
                dispatcher.Dispatch(
                    UIThrowGiftBase.ReceiveEvent.Open,
                    new ThrowGiftParam
                    {
                        GiftData = new GiftData(new UserGiftItem { GiftItemId = yellModelId, Amount = 1 }),
                        IsHideClose = true,
                        OnThrowFinish = _ =>
                        {
                            using (holder.HandledLock())
                                dispatcher.Dispatch(UIThrowGiftBase.ReceiveEvent.Close);
                            process.Success(true);
                            gate.Object.Destroy();
                        },
                    }
                )
            );
    }
}
