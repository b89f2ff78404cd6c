using System.Numerics;

namespace Engine;

/// <summary>Many small things from one recipe and a seed: the same seed and the same frames give the same picture. Switched off, they are gone.</summary>
public sealed class Particles : Renderer
{
    /// <summary>Seconds of a step, when the simulation isn't tied to frames.</summary>
    const float Step = 1 / 60f;

    readonly ParticlePainter painter = new();
    Particle[] particles = [];
    Chance chance;
    float time,
        owed;
    bool hasChance,
        isEmitting,
        endIsTold = true;
    int version;

    /// <summary>The recipe belongs to this component: a copied object has a copy.</summary>
    public ParticleRecipe Recipe { get; set; } = new();

    /// <summary>Starts anew whenever its object is switched on.</summary>
    public bool PlaysAtOnce { get; set; } = true;
    public uint Seed { get; set; }
    public int Count { get; private set; }
    public bool IsPlaying { get; private set; }
    public bool IsPaused { get; private set; }
    public bool Emits { get; set; } = true;
    public float Speed { get; set; } = 1;

    /// <summary>Particles move with this object instead of the source or the world.</summary>
    public Transform? Space { get; set; }

    /// <summary>Particles start on the surface of this renderer.</summary>
    public Renderer? Surface { get; set; }
    public event Action? Stopped;

    /// <summary>Steam and sparks would leave dark flecks on the ground.</summary>
    public Particles() => CastsShadow = false;

    /// <summary>True while a particle lives or one will still be emitted.</summary>
    public bool IsAlive(bool childrenToo = true)
    {
        if (Count > 0 || isEmitting)
            return true;
        if (childrenToo)
            foreach (var child in Below())
                if (child.IsAlive(false))
                    return true;
        return false;
    }

    public void Play(bool childrenToo = true)
    {
        if (IsPaused)
            IsPaused = false;
        else if (!isEmitting)
            Restart();
        IsPlaying = true;
        endIsTold = false;
        if (childrenToo)
            foreach (var child in Below())
                child.Play(false);
    }

    public void Pause(bool childrenToo = true)
    {
        if (IsPlaying)
        {
            IsPlaying = false;
            IsPaused = true;
        }
        if (childrenToo)
            foreach (var child in Below())
                child.Pause(false);
    }

    /// <summary>Stops emitting. Particles that fly live on unless `clear`.</summary>
    public void Stop(bool clear = false, bool childrenToo = true)
    {
        isEmitting = false;
        IsPaused = false;
        if (clear)
            Count = 0;
        IsPlaying = Count > 0;
        if (childrenToo)
            foreach (var child in Below())
                child.Stop(clear, false);
    }

    /// <summary>Simulates so many seconds at once and leaves the system paused there.</summary>
    public void Simulate(float seconds, bool restart = true, bool childrenToo = true)
    {
        if (restart)
            Restart();
        for (var left = seconds; left > 1e-5f; left -= Step)
            Advance(MathF.Min(left, Step));
        IsPlaying = false;
        IsPaused = true;
        if (childrenToo)
            foreach (var child in Below())
                child.Simulate(seconds, restart, false);
    }

    /// <summary>Called in each frame, before the cameras look.</summary>
    internal void Follow(float seconds)
    {
        if (IsPlaying)
            Advance(seconds * Speed);
        if (endIsTold || isEmitting || Count > 0 || IsPaused)
            return;
        IsPlaying = false;
        endIsTold = true;
        Stopped?.Invoke();
    }

    void Restart()
    {
        hasChance = false;
        time = owed = 0;
        Count = 0;
        isEmitting = true;
    }

    void Advance(float seconds)
    {
        version++;
        Move(seconds);
        if (!isEmitting)
            return;
        var before = time;
        time += seconds;
        if (Emits)
            EmitFor(seconds, before);
        if (time < Recipe.Seconds)
            return;
        if (Recipe.Loops)
            time %= MathF.Max(Recipe.Seconds, 1e-3f);
        else
            isEmitting = false;
    }

    void EmitFor(float seconds, float before)
    {
        owed += Recipe.Rate * (Recipe.Loops ? seconds : MathF.Min(seconds, Recipe.Seconds - before));
        for (; owed >= 1; owed--)
            if (Count < Recipe.Maximum)
                AddOne();
        foreach (var (at, count) in Recipe.Bursts)
            if (at >= before && at < time || time > Recipe.Seconds && Recipe.Loops && at < time - Recipe.Seconds)
                for (var i = 0; i < count && Count < Recipe.Maximum; i++)
                    AddOne();
    }

    void AddOne()
    {
        // the seed may be set after the object was switched on
        if (!hasChance)
        {
            chance = new Chance(Seed);
            hasChance = true;
        }
        if (Count == particles.Length)
            Array.Resize(ref particles, Math.Max(16, Count * 2));
        var (place, way) = ParticleSource.Choose(Recipe, Surface, Transform, ref chance);
        var velocity = way * chance.Between(Recipe.StartSpeed);
        if (Home != Transform)
        {
            (place, velocity) = (Transform.PointToWorld(place), Transform.DirectionToWorld(velocity));
            if (Home is { } home)
            {
                place = home.PointToLocal(place);
                velocity = home.DirectionToLocal(velocity);
            }
        }
        particles[Count++] = new Particle
        {
            Position = place,
            Velocity = velocity,
            Lifetime = MathF.Max(chance.Between(Recipe.Lifetime), 1e-3f),
            Size = chance.Between(Recipe.StartSize),
            Angle = chance.Between(Recipe.StartAngle) - (Recipe.Shape == ParticleShape.Flat ? Heading : 0),
            Spin = chance.Between(Recipe.Spin),
            Color = Color.Lerp(Recipe.StartColorA, Recipe.StartColorB, chance.Next()),
        };
    }

    /// <summary>Degrees from the z axis. What lies flat keeps it, so that a footprint points where the foot went.</summary>
    float Heading => float.RadiansToDegrees(MathF.Atan2(Transform.Forward.X, Transform.Forward.Z));

    void Move(float seconds)
    {
        var push = Recipe.Force + new Vector3(0, -9.81f * Recipe.Gravity, 0);
        if (Home is { } home)
            push = home.DirectionToLocal(push);
        var kept = MathF.Max(0, 1 - Recipe.Drag * seconds);
        for (var i = 0; i < Count; )
        {
            ref var particle = ref particles[i];
            particle.Age += seconds;
            if (particle.Age >= particle.Lifetime)
            {
                particle = particles[--Count];
                continue;
            }
            particle.Velocity = (particle.Velocity + push * seconds) * kept;
            particle.Position +=
                particle.Velocity * (seconds * (Recipe.SpeedOverLife?.At(particle.Age / particle.Lifetime) ?? 1));
            particle.Angle += particle.Spin * seconds;
            i++;
        }
    }

    /// <summary>The space in which particles move; null means the world.</summary>
    Transform? Home =>
        Space.Exists() ? Space
        : Recipe.InWorld ? null
        : Transform;

    IEnumerable<Particles> Below() =>
        Object.GetAllInChildren<Particles>(inactiveToo: true).Where(child => child != this);

    private protected override int ShapeVersion => Home == Transform ? version : ++version;

    private protected override Bounds FindBounds(in Matrix4x4 place)
    {
        if (Count == 0)
            return new Bounds(place.Translation, default);
        Vector3 least = particles[0].Position,
            most = least;
        float largest = 0;
        foreach (ref readonly var particle in particles.AsSpan(0, Count))
        {
            (least, most) = (Vector3.Min(least, particle.Position), Vector3.Max(most, particle.Position));
            largest = MathF.Max(largest, particle.Size);
        }
        var bounds = Bounds.Between(least - new Vector3(largest), most + new Vector3(largest));
        return Home is { } home ? bounds.Moved(home.LocalToWorld) : bounds;
    }

    internal override void AddTo(DrawList list, Camera? camera, ulong group)
    {
        if (Count > 0 && camera is not null && Card.IsThere)
            painter.AddTo(
                list,
                camera,
                this,
                particles.AsSpan(0, Count),
                Home?.LocalToWorld ?? Matrix4x4.Identity,
                group
            );
    }

    protected override void OnEnabled()
    {
        if (PlaysAtOnce)
        {
            Restart();
            IsPlaying = true;
            IsPaused = false;
            endIsTold = false;
        }
    }

    protected override void OnDisabled()
    {
        Count = 0;
        isEmitting = false;
        IsPlaying = false;
        IsPaused = false;
        endIsTold = true;
    }

    protected override void OnDestroyed()
    {
        base.OnDestroyed();
        painter.Dispose();
    }
}
