/*
 * Keeps one copy of the effect under a wall and replays it on each Play, while the animation's
 * event hides it again.
 */
namespace Brevant;

/// <summary>Sweeps over a piece of wall that gets another paper.</summary>
public class MyRoomWallChangeEffect : Component
{
    SceneObject m_Object;

    public static MyRoomWallChangeEffect Create(Transform wall)
    {
        var effect = new SceneObject("MyRoomWallChangeEffect", wall.Object).Add<MyRoomWallChangeEffect>();
        effect.m_Object = MyRoomEffectManager.I.FloorWallChangeEffect.Copy(effect.Transform);
        effect.m_Object.GetOrAdd<AnimEventReceiver>().SetTrigger(_ => effect.m_Object.ActiveSelf = false);
        return effect;
    }

    public void Play()
    {
        // Switching it off first makes a Play during a running sweep start over, since setting
        // true on an active object changes nothing.
        m_Object.ActiveSelf = false;
        m_Object.ActiveSelf = true;
    }
}
