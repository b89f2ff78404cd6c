using Brevant.Net;
using Brevant.UI;
using Quorix;
using Quorix.FutureEx;
using Quorix.VisualScripting;

namespace Brevant.EventOperations;

/// <summary>A new user says his name, and is signed in from then on. Whoever has one goes on at once.</summary>
[EventScriptOperation("UI/EntryName")]
public class EntryName : EventScriptOperation<EventContext>
{
    /// <summary>Over all dialogs of the game, but below those of the system: what is wrong with the server is told there, and waits for an answer.</summary>
    const int ScreenOffset = 498;

    protected override void Do(IFuture<object?> future, EventContext ctx)
    {
        if (ctx.Mgr is not { } manager || !manager.UIStacker.Exists())
        {
            future.Success(null);
            return;
        }
        if (manager.IsAlbum || NetworkManager.I.IsAuthenticated)
        {
            future.Success(true);
            return;
        }
        UserStepToRegister.Request(UserStepToRegisterType.BeforeInputName);
        var showBar = SubEvent.HideBar(manager);
        Main.SetEnableClearCamera(true);
        var isSent = false;
        manager
            .UIStacker.Push<UIRegisterName>(
                UIRegisterName.AssetPath,
                new UIRegisterNameParam { canHideAnimation = false, OnSubmit = Register }
            )
            .ObserveFail(future.Fail)
            .ObserveSuccess(PutOverAll);

        void Register(string name)
        {
            if (isSent)
                return;
            isSent = true;
            UserRegistration.Register(name, Login, onAnswer: () => isSent = false);
        }

        void Login()
        {
            isSent = true;
            manager.UIStacker.Pop();
            UserManager
                .I.Login()
                .Observe(
                    (_, error) =>
                    {
                        if (error is null)
                            TitleStateUserTop.ReportUser(UserManager.I.UserData.Id);
                        Main.SetEnableClearCamera(false);
                        showBar();
                        future.Success(null);
                    }
                );
        }
    }

    static void PutOverAll(UIRegisterName screen)
    {
        var canvas = screen.Object.GetOrAdd<CanvasController>();
        canvas.Refresh(CanvasSortingOrder.Dialog, ScreenOffset);
        screen.Object.Add<EventUICameraSetter>().SetCanvasController(canvas);
        screen.Object.SetLayer(Layer.EventUI, true);
    }
}
