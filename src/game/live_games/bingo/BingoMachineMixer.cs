using Brevant.Share;

namespace Brevant.Live.Service;

/// <summary>Balls that tumble in the drum of the bingo machine. One that jumps out is thrown back.</summary>
public class BingoMachineMixer : Component
{
    const string MixerBallAssetName = "Live/Track/Objects/BingoBall_Mixer";
    const float Inside = .9f;

    /// <summary>Metres a second with which the turning drum throws them back inwards.</summary>
    const float Toss = 1.5f;

    Transform m_Spawner;
    public int m_CreateCount = 50;
    public float m_CreateRadius = 1;

    readonly List<SceneObject> m_Balls = [];

    protected override void OnFirstFrame() =>
        ResourceManager
            .I.Load<SceneObject>(MixerBallAssetName)
            .AddOwner(this)
            .ObserveSuccess(set =>
            {
                if (!this.Exists())
                    return;
                CreateBalls(set);
                // The balls fade with the machine.
                Object.Get<ObjectDistanceTransparent>()?.AddTransparent(Object);
                EnablePhysics();
            });

    /// <summary>Creates one ball of each kind, then more of random kinds.</summary>
    void CreateBalls(SceneObject set)
    {
        SceneObject[] kinds = [.. set.Children];
        if (kinds.Length == 0)
            return;
        for (var i = 0; i < kinds.Length + m_CreateCount; i++)
        {
            var ball = kinds[i < kinds.Length ? i : Dice.Range(0, kinds.Length)].Copy(m_Spawner);
            ball.Transform.Position = m_Spawner.Position + GetRandPos();
            ball.Get<Collider>()!.IsTrigger = false;
            m_Balls.Add(ball);
        }
    }

    void EnablePhysics()
    {
        foreach (var ball in m_Balls)
            if (ball.TryGet<Body>(out var body))
            {
                body.UsesGravity = true;
                body.IsKinematic = false;
            }
    }

    Vector3 GetRandPos()
    {
        Vector3 place;
        do place = new Vector3(Dice.Range(-1f, 1), Dice.Range(-1f, 1), Dice.Range(-1f, 1));
        while (place.LengthSquared() > 1);
        return place * m_CreateRadius;
    }

    protected override void OnFrame()
    {
        foreach (var ball in m_Balls)
        {
            if (!ball.Exists())
                continue;
            var way = ball.Transform.Position - m_Spawner.Position;
            if (way.LengthSquared() <= m_CreateRadius * m_CreateRadius)
                continue;
            var outwards = Vector3.Normalize(way);
            ball.Transform.Position = m_Spawner.Position + outwards * m_CreateRadius * Inside;
            // Balls that kept their speed would fall faster and faster, and all into one place.
            if (ball.TryGet<Body>(out var body))
                body.Velocity -= outwards * (Vector3.Dot(body.Velocity, outwards) + Toss);
        }
    }
}
