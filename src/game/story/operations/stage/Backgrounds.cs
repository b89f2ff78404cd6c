using Quorix;
using Quorix.FutureEx;
using Quorix.VisualScripting;

namespace Brevant.EventOperations;

/// <summary>Opens the screen behind the stage. The other background operations need it.</summary>
[EventScriptOperation("Bg/Load")]
public class BgLoad : EventScriptOperation<EventContext>
{
    protected override void Do(IFuture<object?> future, EventContext ctx) =>
        ctx.PushScreen<UIEventBg>(future, UIEventBg.AssetPath, new UIEventBg.Param());
}

/// <summary>Shows a picture behind the stage, or none.</summary>
[EventScriptOperation("Bg/Show")]
public class BgShow : EventScriptOperation<EventContext>
{
    public string AssetPath = "";
    public bool IsShow;

    /// <summary>Seconds until it is seen.</summary>
    public float Delay;

    /// <summary>Uses the background of the surrounding event.</summary>
    public bool IsParentEntry;

    protected override void Do(IFuture<object?> future, EventContext ctx)
    {
        var manager = IsParentEntry ? ctx.Mgr?.ParentMgr : ctx.Mgr;
        if (!manager.Exists() || !manager.UIStacker.Exists() || manager.UIStacker.Get<UIEventBg>() is not { } screen)
        {
            future.Success(null);
            return;
        }
        ctx.AddOnHistryBack(screen.GetChangeBackCondition());
        if (IsShow)
            EventAssets
                .Load<Sprite>(AssetPath)
                .ObserveSuccess(sprite =>
                {
                    if (screen.Exists())
                        screen.SetBg(sprite, Delay);
                    future.Success(true);
                });
        else
        {
            screen.SetBg(null, 0);
            future.Success(false);
        }
    }
}

/// <summary>Shows behind the stage what the map's camera saw before the event.</summary>
[EventScriptOperation("Bg/CameraImage")]
public class BgCameraImage : EventScriptOperation<EventContext>
{
    public bool IsShow;

    protected override void Do(IFuture<object?> future, EventContext ctx)
    {
        if (ctx.Mgr is { } manager && manager.UIStacker.Exists() && manager.UIStacker.Get<UIEventBg>() is { } screen)
        {
            ctx.AddOnHistryBack(screen.GetChangeBackCondition());
            if (!IsShow)
                screen.SetBg(null, 0);
            else if (FindImage(manager) is { } image)
                screen.SetBg(Sprite.Create(image, new Rect(0, 0, image.Width, image.Height), new Vector2(0.5f)), 0);
        }
        future.Success(IsShow);
    }

    /// <summary>A scene of the town's script has a manager of its own, without a picture.</summary>
    static Texture? FindImage(EventManager? manager) =>
        !manager.Exists() ? null : (manager as MapEventManager)?.CameraImage ?? FindImage(manager.ParentMgr);
}
