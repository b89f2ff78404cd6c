/*
 * Plays the storing animation at a piece's place and tells the caller through FutureRemove when to
 * take the piece away. The animation's events set the pace: OnRemove completes the future and
 * plays the sound, and OnFinish destroys the effect, so the piece can go while the effect still
 * runs.
 */
using Quorix;

namespace Brevant;

/// <summary>Carries a piece away into storage.</summary>
public class MyRoomStoreEffect : Component
{
    const float EffectSize = 0.5f;

    /// <summary>The moment at which the piece itself has to go.</summary>
    public Future<bool> FutureRemove { get; } = new();

    public static MyRoomStoreEffect Create(MyRoomObjectEditInstance instance, MyRoomFloorSetting setting)
    {
        var effect = new SceneObject("MyRoomStoreEffect").Add<MyRoomStoreEffect>();
        effect.Initialize(instance, setting);
        return effect;
    }

    void Initialize(MyRoomObjectEditInstance instance, MyRoomFloorSetting setting)
    {
        var thing = instance.Info.MyRoomObject;
        var place = instance.PivotRoot.Position;
        // Starts at half the model's height; without a model the pivot's height stays.
        if (instance.Instance?.GetInChildren<MeshRenderer>() is { } model)
            place.Y = model.Bounds.Center.Y;
        Transform.Place(place, instance.PivotRoot.Rotation);
        var copy = MyRoomEffectManager.I.ObjectStoreEffect.Copy(Transform);
        // The shorter side sets one scale for all axes, which keeps the proportions: a piece of 4
        // by 2 cells counts as 2.
        copy.Transform.LocalScale = new Vector3(Math.Min(thing.Width, thing.Depth) * setting.GridVolume / EffectSize);
        copy.GetOrAdd<AnimEventReceiver>().SetTrigger(OnAnimEvent);
    }

    void OnAnimEvent(string name)
    {
        if (name == "OnRemove")
        {
            FutureRemove.Success(true);
            SoundManager.I.PlaySe(SoundId.SE.MyRoomObjectStore);
        }
        else if (name == "OnFinish")
            Object.Destroy();
    }
}
