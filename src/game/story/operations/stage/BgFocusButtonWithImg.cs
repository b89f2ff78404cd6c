/*
 * Adds a template to the background screen, in a coroutine that runs beside what the base class
 * has set up.
 */
using System.Collections;
using Quorix;
using Quorix.FutureEx;
using Quorix.UGUIExtension;
using Quorix.VisualScripting;

namespace Brevant.EventOperations;

/// <summary>Does what `BgFocusButton` does, with a template over the background and a picture in that.</summary>
[EventScriptOperation("Bg/FocusButtonWithImg")]
public class BgFocusButtonWithImg : BgFocusButton
{
    public string PrefabAssetPath = "";
    public string ImageAssetPath = "";

    protected override void Initialize(EventManager manager, UIEventBg screen, IFuture<object?> future)
    {
        base.Initialize(manager, screen, future);
        // `Show` doesn't get the future: when the template can't be had or the screen has gone,
        // only the decoration is missing, and the story's progress stays with the base class.
        manager.Run(Show(screen));
    }

    IEnumerator Show(UIEventBg screen)
    {
        yield return null;
        // Loading waits until an atlas binding that is under way has ended.
        if (UIManager.IsValid() && UIManager.I.AtlasBinder.IsBinding)
            yield return UIManager.I.AtlasBinder.BindingYieldInstruction;
        var loading = EventAssets.Load<SceneObject>(PrefabAssetPath);
        yield return loading.WaitForCompletion();
        if (loading.Value is not { } template || !screen.Exists())
            yield break;
        var shown = template.Copy(screen.Object);
        // Both the picture helper and the transition are optional parts of the template; without
        // them it is shown just as it was copied.
        if (ImageAssetPath != "")
            shown.GetInChildren<ImageBundleHelper>()?.Load(ImageAssetPath);
        shown.Get<UITransitionBase>()?.Show(null);
    }
}
