using Brevant.Net;

namespace Brevant;

/// One animated cover over a change of scene: what it looks like, and who wants to hear of it.
public class SceneTransitionConfig
{
    /// The bundle's path, and the template in it.
    public string AssetPath = "";
    public string AssetName = "";
    public Transform? Parent;

    /// The screen is fully covered, fully uncovered.
    public Action? OnCompleteOut;
    public Action? OnCompleteIn;

    /// The moment in the animation for its sound.
    public Action? OnStartSE;
    public Action? OnStartOut;
    public Action? OnStartIn;
    public Action<UISceneTransition>? OnCreate;
    public Action? OnDestroy;

    /// Stays over the next change of scene too.
    public bool Skip;
    public CanvasSortingOrder Order = CanvasSortingOrder.System;
    public int OrderOffset;
    public bool IsBlockUI = true;
    public bool IsShowTips = true;
    public TipTransitionCategory TipTransitionCategory;
}

public interface IHasSceneTransitionConfig
{
    /// None: no cover.
    SceneTransitionConfig? GetSceneTransitionConfig();
}
