/*
 * Holds the story until the player has dealt with a dialog. The two character dialogs are pushed
 * on the manager's UI stack and write a number through SetTmpData before the future completes, so
 * the next operation can rely on it. The confirm dialog also sends a yes to the server and waits
 * for that request to end. The picture dialog goes through UIManager, hides the stage meanwhile
 * and writes no number.
 */
using Brevant.Net;
using Quorix;
using Quorix.FutureEx;
using Quorix.VisualScripting;

namespace Brevant.EventOperations;

// These dialogs save their answers in the event's numbers, where `ConditionTmpData` reads them.

/// <summary>Saves the index of the chosen answer.</summary>
[EventScriptOperation("UI/CharaSelectDialog")]
public class EventCharaSelectDialog : EventScriptOperation<EventContext>
{
    public string Title = "";
    public string[] ButtonText = [];
    public int SaveDataIdx;

    protected override void Do(IFuture<object?> future, EventContext ctx)
    {
        var manager = ctx.Mgr!;
        var isAnswered = false;
        manager
            .UIStacker!.Push<UIEventCharaSelectDialog>(
                UIEventCharaSelectDialog.AssetPath,
                new UIEventCharaSelectDialogParam
                {
                    Title = TalkUtil.ReplaceMessage(Title, TalkUtil.GetUserName()),
                    ButtonText = ButtonText,
                    canHideAnimation = false,
                    OnClick = answer =>
                    {
                        // A further click can arrive while the screen closes; it would pop the
                        // stack again and overwrite the answer.
                        if (isAnswered)
                            return;
                        isAnswered = true;
                        // The answer is stored and the future completed only once the screen has
                        // closed, in this order, so the next operation finds the number in place.
                        manager
                            .UIStacker.Pop()
                            .ObserveComplete(() =>
                            {
                                manager.SetTmpData(SaveDataIdx, answer);
                                future.Success(null);
                            });
                    },
                }
            )
            .ObserveFail(future.Fail);
    }
}

/// <summary>1 for yes, after which everybody sees whom the user likes best; 0 for no.</summary>
[EventScriptOperation("UI/CharaConfirmDialog")]
public class EventCharaConfirmDialog : EventScriptOperation<EventContext>
{
    public string Title = "";
    public int PellomaId;
    public int SaveDataIdx;

    protected override void Do(IFuture<object?> future, EventContext ctx)
    {
        var manager = ctx.Mgr!;
        manager
            .UIStacker!.Push<UIEventCharaConfirmDialog>(
                UIEventCharaConfirmDialog.AssetPath,
                new UIEventCharaConfirmDialogParam
                {
                    Title = TalkUtil.ReplaceMessage(Title, TalkUtil.GetUserName()),
                    canHideAnimation = false,
                    OnClickYes = () =>
                    {
                        // Yes pops the screen without waiting for it to close, as the future hangs
                        // on the request in Tell. No sends nothing and waits for the closing
                        // instead.
                        manager.SetTmpData(SaveDataIdx, 1);
                        manager.UIStacker.Pop();
                        Tell(future);
                    },
                    OnClickNo = () =>
                    {
                        manager.SetTmpData(SaveDataIdx, 0);
                        manager.UIStacker.Pop().ObserveComplete(() => future.Success(null));
                    },
                }
            )
            .ObserveFail(future.Fail);
    }

    /// <summary>A refused request doesn't keep the story waiting.</summary>
    void Tell(IFuture<object?> future)
    {
        // Without user data there is nothing to fill the request with, so the story goes on; the 1
        // is already saved by then.
        if (!UserManager.IsValid() || UserManager.I.UserData is not { } user)
        {
            future.Success(null);
            return;
        }
        var api = new ProfileChangeProfileApi
        {
            Param =
            {
                Name = user.Name,
                Introduction = user.Introduction,
                PellomaId = PellomaId,
            },
        };
        // Both handlers are attached before the request is sent. The future hangs on WhenOver, not
        // on OnSuccess, because a refusal must end the wait too.
        api.OnSuccess += response => UserManager.I.ApplyUser(response.User);
        api.WhenOver(() => future.Success(null));
        NetworkManager.I.Request(api);
    }
}

/// <summary>Pictures to leaf through, all of which must be seen.</summary>
[EventScriptOperation("UI/ImageDialog")]
public class EventImageDialog : EventScriptOperation<EventContext>
{
    public string[] AssetPath = [];

    protected override void Do(IFuture<object?> future, EventContext ctx)
    {
        // The people would stand before it.
        ctx.Mgr?.ShowStage(false);
        // Hung on the future rather than on the dialog's callback, so the stage also returns when
        // something else completes the future.
        future.ObserveComplete(() => ctx.Mgr?.ShowStage(true));
        UIManager
            .I.OpenScrollDialog(
                "",
                Array.ConvertAll(AssetPath, path => new UIScrollDialog.ImageInfo { AssetPath = path }),
                () => future.Success(true)
            )
            .ObserveFail(future.Fail);
    }
}
