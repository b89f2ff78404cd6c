/*
 * Plays the effect and the sound for a piece at its pivot, then removes itself. Initialize copies
 * one unscaled effect for an actor, or two for another piece, scaled to its area. From there the
 * animation is in control: its events reach OnAnimEvent through Listen, and OnFinish destroys the
 * object.
 */
namespace Brevant;

/// <summary>A puff where a piece was put down.</summary>
public class MyRoomPlaceEffect : Component
{
    const float EffectSize = 0.5f;

    public static MyRoomPlaceEffect Create(MyRoomObjectEditInstance instance, MyRoomFloorSetting setting)
    {
        var effect = new SceneObject("MyRoomPlaceEffect").Add<MyRoomPlaceEffect>();
        effect.Initialize(instance, setting);
        return effect;
    }

    void Initialize(MyRoomObjectEditInstance instance, MyRoomFloorSetting setting)
    {
        var effects = MyRoomEffectManager.I;
        var thing = instance.Info.MyRoomObject;
        Transform.Place(instance.PivotRoot.Position, instance.PivotRoot.Rotation);
        if (thing.IsActor)
        {
            Listen(effects.CharacterSetEffect.Copy(Transform));
            return;
        }
        if (thing.IsWall)
        {
            // On a wall the piece's depth runs upwards, so the effect is raised from the pivot, by
            // two cells for Depth 4, and then tipped upright.
            Transform.Position += setting.GridVolume * (thing.Depth / 2) * Vector3.UnitY;
            Transform.Turn(new Vector3(90, 0, 0));
        }
        // EffectSize is the side that scale 1 covers: Width 4 with a GridVolume of 0.25 gives 4 *
        // 0.25 / 0.5 = 2.
        var size = new Vector3(
            thing.Width * setting.GridVolume / EffectSize,
            1,
            thing.Depth * setting.GridVolume / EffectSize
        );
        var puff = effects.ObjectSetEffect.Copy(Transform);
        var ring = (thing.IsWall ? effects.ObjectSetWallEffect : effects.ObjectSetHorizonEffect).Copy(Transform);
        puff.Transform.LocalScale = ring.Transform.LocalScale = size;
        // Only the puff is listened to, so its OnFinish decides when both copies go.
        Listen(puff);
    }

    void Listen(SceneObject copy) => copy.GetOrAdd<AnimEventReceiver>().SetTrigger(OnAnimEvent);

    void OnAnimEvent(string name)
    {
        if (name == "OnPlace")
            SoundManager.I.PlaySe(SoundId.SE.MyRoomObjectPlace);
        else if (name == "OnFinish")
            Object.Destroy();
    }
}
