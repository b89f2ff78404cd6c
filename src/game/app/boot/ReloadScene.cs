using System.Collections;
using Quorix;

namespace Brevant;

/// <summary>Leaves a scene and enters it again with the same parameter: derive one for the scene, and change to it.</summary>
public abstract class ReloadScene<T, TParam> : AppGameScene<TParam>
    where T : GameScene
    where TParam : class
{
    public override FadeConfig GetFadeConfig() => FadeConfig.NONE;

    protected override string GetRequiredSceneName() => "Title";

    protected override void OnCompleteCreateSceneImpl() => Run(ReloadNextFrame());

    IEnumerator ReloadNextFrame()
    {
        yield return null;
        Change<T>(Param);
    }
}
