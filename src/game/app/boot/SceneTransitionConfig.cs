using Brevant.Net;

namespace Brevant;

/// <summary>One animated cover over a change of scene: its look, and the callbacks of its phases.</summary>
public class SceneTransitionConfig
{
    /// <summary>The bundle's path, and the template in it.</summary>
    public string AssetPath = "";
    public string AssetName = "";
    public Transform? Parent;

    /// <summary>Called when the screen is fully covered, and when it is fully uncovered.</summary>
    public Action? OnCompleteOut;
    public Action? OnCompleteIn;

    /// <summary>Called at the moment in the animation for its sound.</summary>
    public Action? OnStartSE;
    public Action? OnStartOut;
    public Action? OnStartIn;
    public Action<UISceneTransition>? OnCreate;
    public Action? OnDestroy;

    /// <summary>The cover stays over the next change of scene too.</summary>
    public bool Skip;
    public CanvasSortingOrder Order = CanvasSortingOrder.System;
    public int OrderOffset;
    public bool IsBlockUI = true;
    public bool IsShowTips = true;
    public TipTransitionCategory TipTransitionCategory;
}

public interface IHasSceneTransitionConfig
{
    /// <summary>Null means no cover.</summary>
    SceneTransitionConfig? GetSceneTransitionConfig();
}
