using Brevant.Share;

namespace Brevant.Live.Service;

/// <summary>A hole of the thieves: they come out of an open one, and bring their cheese to one that takes it.</summary>
public class KingdomHoleController : Component
{
    const float ClosedScale = .35f,
        Seconds = .3f,
        DunkInterval = .3f,
        DunkHeight = .5f;

    /// <summary>One piece of cheese for each that a thief can carry.</summary>
    Transform[] m_DunkCheeseObjs;

    /// <summary>Stands over the hole while it takes cheese.</summary>
    SceneObject m_SignObj;

    /// <summary>Counts only while the hole takes cheese.</summary>
    KingdomTargetArea m_Area;

    protected override void OnCreated()
    {
        Transform.LocalScale = new Vector3(ClosedScale);
        m_Area.IsValid = false;
    }

    public void SetOpen(bool isOpen, bool takesCheese = true)
    {
        m_Area.IsValid = m_SignObj.ActiveSelf = isOpen && takesCheese;
        Transform.ScaleTo(new Vector3(isOpen ? 1 : ClosedScale), Seconds).Ease(Easing.OutBack);
    }

    /// <summary>The pieces fall in, one after another. Then it closes, and `onEnd` is called.</summary>
    public void StartGetEffect(int count, Action onEnd)
    {
        m_Area.IsValid = m_SignObj.ActiveSelf = false;
        for (var i = 0; i < count; i++)
        {
            var piece = m_DunkCheeseObjs[i];
            Tween.Call(i * DunkInterval, () => Drop(piece), this);
        }
        Tween.Call(
            count * DunkInterval,
            () =>
            {
                SetOpen(false);
                onEnd();
            },
            this
        );
    }

    static void Drop(Transform piece)
    {
        piece.LocalPosition = new Vector3(0, DunkHeight, 0);
        piece.Object.ActiveSelf = true;
        piece
            .MoveTo(new Vector3(0, -DunkHeight / 2, 0), DunkInterval)
            .Ease(Easing.InQuad)
            .OnComplete(() => piece.Object.ActiveSelf = false);
    }

    public bool Contains(Vector3 place) => m_Area.Contains(place);
}

/// <summary>The light on the floor from the performer's lamp, and its beam from her hand. The live moves it.</summary>
public class KingdomLamp : Component
{
    public float Radius = .5f;

    Transform m_Beam;

    /// <summary>Sees from her hand what stands in the light. It has its pose before others are told of it, late in the frame.</summary>
    Transform m_Eye;

    /// <summary>The performer's hand, from which the lamp shines.</summary>
    public Vector3 Hand = new(0, 1, .3f);

    /// <summary>Shows the beam of the lamp.</summary>
    public void Shine() => m_Beam.Object.ActiveSelf = true;

    protected override void OnFrame()
    {
        m_Eye.Position = Hand;
        m_Eye.LookAt(Transform.Position);
    }

    protected override void OnLateFrame()
    {
        if (!m_Beam.Object.ActiveSelf)
            return;
        var way = Transform.Position - Hand;
        m_Beam.Position = Hand;
        m_Beam.Rotation = Rotations.FromTo(Vector3.UnitY, way);
        m_Beam.LocalScale = new Vector3(1, way.Length(), 1);
    }

    public bool Lights(Vector3 place) =>
        Vector3.Distance(place with { Y = 0 }, Transform.Position with { Y = 0 }) < Radius;
}

/// <summary>The marker over the player's own thief, with an arrow towards home.</summary>
public class KingdomUser3DUI : Component
{
    SceneObject m_MyRingObj,
        m_ArrowObj;
    Transform? m_Target;

    public void Follow(Transform? target)
    {
        m_Target = target;
        m_MyRingObj.ActiveSelf = target is not null;
        m_ArrowObj.ActiveSelf = false;
    }

    public void ShowArrow(bool isShown) => m_ArrowObj.ActiveSelf = isShown;

    public void PointTo(Vector3 place) =>
        m_ArrowObj.Transform.LookAt(place with { Y = m_ArrowObj.Transform.Position.Y });

    protected override void OnLateFrame()
    {
        if (m_Target.Exists())
            Transform.Position = m_Target.Position;
    }
}
