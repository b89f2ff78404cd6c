using Quorix.Pelloma;
using Quorix.Pelloma.Media;

namespace Brevant.Realtime;

/// <summary>Leads a replica smoothly from where it is seen to where its master's last record has it, a little longer than until the next one is due.</summary>
struct SyncGlide
{
    const float m_DelayRate = 1.2f;

    float m_Duration;

    public bool IsStarted { get; private set; }

    /// <summary>The share of the way that this frame has reached, 0 to 1. The frame's own time counts already: a slow device gets a record in every frame, and must not stand still.</summary>
    public float Advance()
    {
        m_Duration += Clock.Delta;
        return Math.Clamp(m_Duration / (SyncTrackBehaviour.SyncInterval * m_DelayRate), 0, 1);
    }

    public void Start()
    {
        m_Duration = 0;
        IsStarted = true;
    }

    public void Stop() => IsStarted = false;
}

/// <summary>A place to glide from.</summary>
readonly record struct SyncPlace(Vector3 Position, Quaternion Rotation, Vector3 Scale)
{
    public static bool IsWhole(SyncTransformData data) =>
        data is { Position: not null, Rotation: not null, Scale: not null };

    public SyncPlace(SyncTransformData data)
        : this(data.Position.ToVector3(), data.Rotation.ToQuaternion(), data.Scale.ToVector3()) { }

    public SyncPlace Toward(SyncPlace to, float rate) =>
        new(
            Vector3.Lerp(Position, to.Position, rate),
            Quaternion.Lerp(Rotation, to.Rotation, rate),
            Vector3.Lerp(Scale, to.Scale, rate)
        );

    public T Write<T>(T data)
        where T : SyncTransformData
    {
        data.Position = new SerializeVector3(Position);
        data.Rotation = new SerializeQuaternion(Rotation);
        data.Scale = new SerializeVector3(Scale);
        return data;
    }
}
