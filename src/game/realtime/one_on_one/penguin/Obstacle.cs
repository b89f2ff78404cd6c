using System.Collections;
using Brevant.Live.Service;
using Brevant.Realtime.OneOnOne;

namespace Brevant.Realtime.Penguin;

/// <summary>A block of ice. With each hit it gets smaller, until it is gone.</summary>
public class Obstacle : StagePart<PenguinSyncStageInfo>
{
    public enum Type
    {
        None = 0,
        Small = 1,
        Medium = 2,
        Large = 3,
        XLarge = 4,
    }

    static readonly Dictionary<Type, Vector3> EffectScaleDec = new()
    {
        [Type.Small] = new(0.35f),
        [Type.Medium] = new(0.75f, 0.75f, 0.37f),
        [Type.Large] = new(0.6f),
        [Type.XLarge] = new(1),
    };
    static readonly Vector3 m_NoDamageEffectSize = new(0.25f);

    const string EffectName = "PenguinHitObstacle";

    /// <summary>Scale for each hit that it can still take.</summary>
    const float Per = 0.5f;

    /// <summary>Squared speed below which a hit is only a touch.</summary>
    const float IgnoreVelocity = 1;

    int m_Health;
    Type m_CurrentType;

    public void Init(int hitcount, Type type)
    {
        m_Health = hitcount;
        m_CurrentType = type;
        Transform.LocalScale = new Vector3(Per * hitcount);
    }

    public void Hit(Vector3 velocity)
    {
        if (m_Health < 1)
        {
            Transform.LocalScale = default;
            return;
        }
        m_Health--;
        RoomEffects.Play(
            EffectName,
            Transform.Position,
            Transform.Rotation,
            velocity.LengthSquared() < IgnoreVelocity ? m_NoDamageEffectSize : EffectScaleDec[m_CurrentType]
        );
        Run(Shrink());
    }

    /// <summary>The hit itself still counts with its old size.</summary>
    IEnumerator Shrink()
    {
        yield return null;
        Transform.LocalScale = m_Health < 1 ? default : Transform.LocalScale - new Vector3(Per);
    }
}
