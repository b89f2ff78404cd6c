namespace Brevant;

/// <summary>Woods without ways: the trees below it hop aside for whoever comes, out of the player's sight too, and back behind him.</summary>
public class MapPoliteTrees : Component
{
    /// <summary>World units between a tree's middle and the way that opens, and how far that runs on before the robot.</summary>
    const float Room = 3.6f,
        Ahead = 5;

    /// <summary>World units a second, and of each hop.</summary>
    const float Speed = 14,
        HopLength = 1.3f,
        HopHeight = .7f;

    /// <summary>Seconds between the sounds of two hops, however many trees hop.</summary>
    const float Quiet = .35f;

    readonly List<Tree> m_Trees = [];
    float m_Silence;

    protected override void OnCreated() => m_Trees.AddRange(Object.Children.Select(tree => new Tree(tree.Transform)));

    /// <summary>Opens the way from the eye to the robot and on.</summary>
    public void MakeRoom(Vector3 eye, Vector3 robot)
    {
        var from = new Vector2(eye.X, eye.Z);
        var way = new Vector2(robot.X, robot.Z) - from;
        way += Vector2.Normalize(way) * Ahead;
        var begins = false;
        foreach (var tree in m_Trees)
            begins |= tree.Stand(Beside(tree.Home, from, way), Clock.Delta);
        m_Silence -= Clock.Delta;
        if (!begins || m_Silence > 0)
            return;
        m_Silence = Quiet;
        SoundManager.I.PlaySe(SoundId.SE.MapEnvContactLeafNormal);
    }

    /// <summary>The place nearest to `home` that leaves room.</summary>
    static Vector3 Beside(Vector3 home, Vector2 from, Vector2 way)
    {
        var at = new Vector2(home.X, home.Z);
        var middle = from + way * Math.Clamp(Vector2.Dot(at - from, way) / way.LengthSquared(), 0, 1);
        var aside = at - middle;
        if (aside.Length() >= Room)
            return home;
        if (aside == default)
            aside = new Vector2(way.Y, -way.X);
        var place = middle + Vector2.Normalize(aside) * Room;
        return new(place.X, home.Y, place.Y);
    }

    sealed class Tree
    {
        readonly Transform m_Body;

        /// <summary>How far it has hopped since it stood still.</summary>
        float m_Way;
        Vector3 m_At;

        public Vector3 Home { get; }

        public Tree(Transform body)
        {
            m_Body = body;
            Home = m_At = body.LocalPosition;
        }

        /// <summary>Hops towards this place. Returns true when it sets out.</summary>
        public bool Stand(Vector3 place, float seconds)
        {
            var left = Vector3.Distance(m_At, place);
            if (left == 0)
            {
                m_Way = 0;
                return false;
            }
            var isFirst = m_Way == 0;
            var step = MathF.Min(left, Speed * seconds);
            m_Way += step;
            m_At = step == left ? place : Vector3.Lerp(m_At, place, step / left);
            // The last hop ends on the ground.
            var height = MathF.Abs(MathF.Sin(m_Way / HopLength * MathF.PI)) * MathF.Min(1, (left - step) / HopLength);
            m_Body.LocalPosition = m_At with { Y = Home.Y + height * HopHeight };
            return isFirst;
        }
    }
}
