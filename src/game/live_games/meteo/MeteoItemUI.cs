/*
 * Lowers one falling object along its lane and tells the screen when it may be caught and when it
 * may be taken away. Setup arms the item, OnFrame moves it and Crash ends its catchable time,
 * while MeteoUI polls CanBeCaught and IsGone each frame. Items are pooled, so Setup has to reset
 * all of this state before each reuse.
 */
namespace Brevant.Live.Service;

/// <summary>A meteorite or a satellite that falls.</summary>
public class MeteoItemUI : Component
{
    const float Ground = -650,
        CrashSeconds = .3f;

    /// <summary>The part of the object that counts for collisions.</summary>
    Box m_Body;
    SceneObject m_MeteoriteObject,
        m_SatelliteObject;

    [NonSerialized]
    float m_Speed;

    public enum Event
    {
        OnCrash = 0,
    }

    public MeteoItem Type { get; private set; }
    public bool CanBeCaught { get; private set; }
    public bool IsGone { get; private set; }
    public Box Body => m_Body;

    public void Setup(MeteoItem type, float speed)
    {
        Type = type;
        m_Speed = speed;
        CanBeCaught = true;
        IsGone = false;
        m_MeteoriteObject.ActiveSelf = type == MeteoItem.Add;
        m_SatelliteObject.ActiveSelf = type == MeteoItem.Sub;
        Transform.LocalScale = Vector3.One;
        Transform.LocalPosition = Vector3.Zero;
    }

    /// <summary>A meteorite bursts where it is; a satellite is gone at once.</summary>
    public void Crash()
    {
        CanBeCaught = false;
        if (Type == MeteoItem.Sub)
        {
            IsGone = true;
            return;
        }
        SoundManager.I.PlaySe(SoundId.SE.MeteoBreak);
        Transform.ScaleTo(new Vector3(1.5f, 1.5f, 1), CrashSeconds / 3);
        // The growth takes .1 s, but the item stays in place until .3 s have passed.
        Tween.Call(CrashSeconds, () => IsGone = true, this);
    }

    protected override void OnFrame()
    {
        // After a catch the item stands still, and the height test below can't overwrite the
        // IsGone that Crash sets.
        if (!CanBeCaught)
            return;
        Transform.LocalPosition -= new Vector3(0, m_Speed * Clock.Delta, 0);
        // Setup starts the item at local zero, so at speed 325 it is gone after just over 2
        // seconds.
        IsGone = Transform.LocalPosition.Y < Ground;
    }
}
