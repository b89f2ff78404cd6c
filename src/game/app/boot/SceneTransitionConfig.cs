using Brevant.Net;

namespace Brevant;

/// One animated cover over a change of scene: its look, and the callbacks of its phases.
public class SceneTransitionConfig
{
    /// The bundle's path, and the template in it.
    public string AssetPath = "";
    public string AssetName = "";
    public Transform? Parent;

    /// Called when the screen is fully covered, and when it is fully uncovered.
    public Action? OnCompleteOut;
    public Action? OnCompleteIn;

    /// Called at the moment in the animation for its sound.
    public Action? OnStartSE;
    public Action? OnStartOut;
    public Action? OnStartIn;
    public Action<UISceneTransition>? OnCreate;
    public Action? OnDestroy;

    /// The cover stays over the next change of scene too.
    public bool Skip;
    public CanvasSortingOrder Order = CanvasSortingOrder.System;
    public int OrderOffset;
    public bool IsBlockUI = true;
    public bool IsShowTips = true;
    public TipTransitionCategory TipTransitionCategory;
}

public interface IHasSceneTransitionConfig
{
    /// Null means no cover.
    SceneTransitionConfig? GetSceneTransitionConfig();
}
