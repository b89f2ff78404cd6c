using Quorix;
using Quorix.FutureEx;

namespace Brevant;

/// <summary>Plays an effect from a bundle that reports its own end.</summary>
public static class SimpleEffectPlayer
{
    /// <summary>Succeeds with the effect's object when one of its motions tells "end"; the object is the caller's.</summary>
    public static IFuture<SceneObject> Play(string assetPath, Transform parent)
    {
        var over = new Future<SceneObject>();
        ResourceManager
            .I.Load<SceneObject>(assetPath)
            .ToFuture()
            .ObserveSuccess(template =>
            {
                var effect = template.Copy(parent.Object);
                effect.Transform.LocalPosition = Vector3.Zero;
                effect.Transform.LocalScale = Vector3.One;
                if (effect.Transform is Box box)
                    box.OffsetMin = box.OffsetMax = Vector2.Zero;
                foreach (var receiver in effect.GetAllInChildren<AnimEventReceiver>(true))
                    receiver.SetTrigger(name =>
                    {
                        if (name == "end")
                            over.Success(effect);
                    });
            });
        return over;
    }
}
