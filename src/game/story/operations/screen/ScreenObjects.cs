/*
 * Puts named pictures and templates onto a screen in front of the stage, and takes them away
 * again. `UIObjectLoad` pushes that screen and has to run first, because the show operations pass
 * over a missing screen without an error. Both of those give their name, path and a callback to
 * `ScreenObjects.Show`, which finds the screen, loads the asset and finishes the future with the
 * name.
 */
using Quorix;
using Quorix.FutureEx;
using Quorix.VisualScripting;

namespace Brevant.EventOperations;

/// <summary>Opens the screen for pictures and templates in front of the stage. `UIObjectShow` and `SpriteShow` need it.</summary>
[EventScriptOperation("UI/ObjectLoad")]
public class UIObjectLoad : EventScriptOperation<EventContext>
{
    protected override void Do(IFuture<object?> future, EventContext ctx) =>
        ctx.PushScreen<UIEventObjects>(future, UIEventObjects.AssetPath, new UIEventObjects.Param());
}

[EventScriptOperation("UI/ObjectShow")]
public class UIObjectShow : EventScriptOperation<EventContext>
{
    public string ObjName = "";
    public string AssetPath = "";
    public bool IsShow;

    /// <summary>The place of a new object.</summary>
    public Vector3 Pos;

    /// <summary>
    /// A null path means hiding, so `AssetPath` may stay filled in while `IsShow` is false.
    /// </summary>
    protected override void Do(IFuture<object?> future, EventContext ctx) =>
        ScreenObjects.Show<SceneObject>(ctx, future, ObjName, IsShow ? AssetPath : null, (screen, template) =>
            screen.ShowObject(ObjName, template, Pos)
        );
}

[EventScriptOperation("UI/SpriteShow")]
public class SpriteShow : EventScriptOperation<EventContext>
{
    public string ObjName = "";
    public string AssetPath = "";
    public bool IsShow;
    public Vector3 Pos;

    protected override void Do(IFuture<object?> future, EventContext ctx) =>
        ScreenObjects.Show<Sprite>(ctx, future, ObjName, IsShow ? AssetPath : null, (screen, sprite) =>
            screen.ShowSprite(ObjName, sprite, Pos)
        );
}

static class ScreenObjects
{
    /// <summary>Loads the asset and shows it; without a path it hides the object of this name.</summary>
    public static void Show<T>(
        EventContext ctx,
        IFuture<object?> future,
        string name,
        string? path,
        Action<UIEventObjects, T> show
    )
        where T : class
    {
        var stacker = ctx.Mgr?.UIStacker;
        var screen = stacker.Exists() ? stacker.Get<UIEventObjects>() : null;
        if (screen is null || path is null)
        {
            // Without a screen there is nothing to hide and nothing gets loaded, but the script
            // still goes on.
            screen?.HideObject(name);
            future.Success(name);
            return;
        }
        EventAssets
            .Load<T>(path)
            .ObserveSuccess(asset =>
            {
                // The screen may have closed while the asset was loading. Then nothing is shown,
                // and the future is finished all the same, as it is when the load gives null.
                if (asset is not null && screen.Exists())
                    show(screen, asset);
                future.Success(name);
            });
    }
}
