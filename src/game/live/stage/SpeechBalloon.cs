using Brevant.Share;

namespace Brevant.Live;

/// <summary>
/// A performer's speech balloon. It stands at the foot of what the screen leaves free, where it hides no face and nothing on the stage, and points up to her.
/// While she is out of the picture, it is a subtitle. Without text it is hidden.
/// </summary>
public class SpeechBalloon : Component
{
    /// <summary>The placeholder in letters for the reader's name.</summary>
    const string NamePlace = "[UserName]";

    /// <summary>How far below the top of her head the chin is, in metres.</summary>
    const float Chin = .56f;

    /// <summary>Keep the balloon clear of the screen's sides, and of the speaker.</summary>
    const float SideMargin = 24,
        Gap = 30;

    /// <summary>The width of the buttons on the right, down to where only a balloon over a head comes.</summary>
    const float Buttons = 112;

    /// <summary>How far from the top of her place the neck of a speaker may be, in metres.</summary>
    const float Reach = 1;

    /// <summary>How far down a bow may push the balloon.</summary>
    const float MostPushed = 120;
    static readonly Vector3 ChinAtNeck = new(0, 0, .17f);

    const float LeastWidth = 180,
        MostWidth = 602,
        Padding = 28;

    /// <summary>Between a balloon and one that has made way for it.</summary>
    const float Between = 12;

    /// <summary>How far two balloons must be apart before the first returns to its place: both sway.</summary>
    static readonly Vector2 Sway = new(60, Between - 1);

    Text m_Words;

    /// <summary>The whole screen, and what is moved on it.</summary>
    Box m_Screen,
        m_Balloon;

    /// <summary>Tails towards a speaker below the balloon, and above it.</summary>
    Box m_TailDown,
        m_TailUp;

    [NonSerialized]
    CanvasGroup m_Group;

    /// <summary>All that are spoken now, the latest last.</summary>
    static readonly List<SpeechBalloon> s_Spoken = [];
    string m_Said = "";

    /// <summary>The speaker's head, where she is a figure: its origin is her neck.</summary>
    [NonSerialized]
    Transform? m_Head;
    bool m_IsAside;

    protected override void OnCreated() => m_Group = Object.Get<CanvasGroup>()!;

    protected override void OnLateFrame()
    {
        if (m_Words.Value.Contains(NamePlace))
            m_Words.Value = m_Words.Value.Replace(NamePlace, UserManager.IsValid() ? UserManager.I.CallingName : "");
        if (m_Said != m_Words.Value)
        {
            m_Said = m_Words.Value;
            s_Spoken.Remove(this);
            if (m_Said != "")
            {
                s_Spoken.Add(this);
                m_Head = FindHead();
            }
        }
        var camera = m_Said == "" ? null : LiveCameraManager.I?.Current;
        m_Group.Alpha = camera is null ? 0 : 1;
        if (camera is not null)
            Follow(camera);
    }

    protected override void OnDisabled()
    {
        s_Spoken.Remove(this);
        m_Said = "";
    }

    Transform? FindHead()
    {
        var place = Object.Parent!.Transform.Position;
        return SceneObject
            .FindAll<ActorInfomation>()
            .Select(actor => actor.Head)
            .OfType<Transform>()
            .Where(head => Vector3.Distance(head.Position, place) < Reach)
            .MinBy(head => Vector3.Distance(head.Position, place));
    }

    /// <summary>Who bows pushes the balloon down with her chin, unless it would slip behind a game.</summary>
    float BelowChin(float height, float half, Camera camera) =>
        StageCover.IsFree && m_Head.Exists() && m_Screen.Locate(m_Head.PointToWorld(ChinAtNeck), camera, out var chin)
            ? Math.Clamp(chin.Y - half, height - MostPushed, height)
            : height;

    void Follow(Camera camera)
    {
        var head = Object.Parent!.Transform.Position;
        var width = Math.Clamp(m_Words.SizeOf(m_Words.Value).X + 2 * Padding + 1, LeastWidth, MostWidth);
        m_Balloon.Size = m_Balloon.Size with { X = width };
        var (screen, size) = (m_Screen.Rect, m_Balloon.Size);
        var foot = screen.Y + StageCover.Top + size.Y / 2;
        if (
            !m_Screen.Locate(head, camera, out var top)
            || !m_Screen.Locate(head - Chin * Vector3.UnitY, camera, out var chin)
            || !screen.Contains(top) && !screen.Contains(chin)
        )
        {
            ShowAsSubtitle(foot);
            return;
        }
        // Her face is so far down while she bows behind a game, or before a camera of the viewer's own.
        var isAbove = (top.Y + chin.Y) / 2 < foot + size.Y / 2;
        var room = (screen.Width - size.X) / 2 - SideMargin;
        var x = Math.Clamp(top.X, -room, isAbove ? Math.Max(-room, room - Buttons) : room);
        m_Balloon.Anchored = MakeWay(
            new(x, isAbove ? MathF.Max(top.Y + Gap + size.Y / 2, foot) : BelowChin(foot, size.Y / 2, camera))
        );
        m_TailDown.Object.ActiveSelf = isAbove;
        m_TailUp.Object.ActiveSelf = !isAbove;
        var tail = isAbove ? m_TailDown : m_TailUp;
        tail.Anchored = tail.Anchored with { X = Math.Clamp(top.X - x, Gap * 2 - size.X / 2, size.X / 2 - Gap * 2) };
    }

    /// <summary>Returns the next free place above those who have begun to speak since.</summary>
    Vector2 MakeWay(Vector2 place)
    {
        var reach = m_IsAside ? Sway : default;
        m_IsAside = false;
        for (var i = s_Spoken.Count - 1; s_Spoken[i] != this; i--)
        {
            var (other, size) = (s_Spoken[i].m_Balloon, (s_Spoken[i].m_Balloon.Size + m_Balloon.Size) / 2);
            var between = Vector2.Abs(other.Anchored - place) - size;
            if (s_Spoken[i].m_Group.Alpha == 0 || between.X >= reach.X || between.Y >= reach.Y)
                continue;
            place.Y = other.Anchored.Y + size.Y + Between;
            m_IsAside = true;
            // It may lie over another one now.
            i = s_Spoken.Count;
        }
        return place;
    }

    /// <summary>Shows the text as a subtitle, unless another performer has begun to speak since.</summary>
    void ShowAsSubtitle(float height)
    {
        if (s_Spoken[^1] != this)
            m_Group.Alpha = 0;
        m_Balloon.Anchored = new Vector2(0, height);
        m_TailDown.Object.ActiveSelf = m_TailUp.Object.ActiveSelf = false;
    }
}
