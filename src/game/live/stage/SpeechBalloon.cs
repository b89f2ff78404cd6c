using Brevant.Share;

namespace Brevant.Live;

/// <summary>A performer's speech balloon, readable from every camera. It stands above her head, or below her chin if there is no room, or a fan's face; while she is out of the picture, it becomes a subtitle. Without text it is hidden.</summary>
public class SpeechBalloon : Component
{
    /// <summary>The placeholder in letters for the reader's name.</summary>
    const string NamePlace = "[UserName]";

    /// <summary>How far below the top of her head the chin is, in metres.</summary>
    const float Chin = .56f;

    /// <summary>Keep the balloon clear of the screen's sides, and of the speaker.</summary>
    const float SideMargin = 24,
        Gap = 30;

    /// <summary>How far the buttons below the top row reach down, also with those for the viewer's own room, and in from the right.</summary>
    const float ButtonsBottom = 366,
        RoomButtonsBottom = 602,
        ButtonsMargin = 124;

    const float LeastWidth = 180,
        MostWidth = 602,
        Padding = 28;

    /// <summary>Between a balloon and one that has made way for it.</summary>
    const float Between = 12;

    /// <summary>How far two balloons must be apart before the first returns to its speaker: both sway.</summary>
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
    bool m_IsAside;

    /// <summary>The words stand above her head. They stay there until the balloon would touch it, so that a slow camera doesn't move them.</summary>
    bool m_IsUp;

    /// <summary>True once the words would have hidden a fan's face: they don't go up again.</summary>
    bool m_IsBelowFans;

    protected override void OnCreated() => m_Group = Object.Get<CanvasGroup>()!;

    protected override void OnLateFrame()
    {
        if (m_Words.Value.Contains(NamePlace))
            m_Words.Value = m_Words.Value.Replace(NamePlace, UserManager.IsValid() ? UserManager.I.CallingName : "");
        if (m_Said != m_Words.Value)
        {
            m_Said = m_Words.Value;
            m_IsUp = m_IsBelowFans = false;
            s_Spoken.Remove(this);
            if (m_Said != "")
                s_Spoken.Add(this);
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

    void Follow(Camera camera)
    {
        var head = Object.Parent!.Transform.Position;
        var width = Math.Clamp(m_Words.SizeOf(m_Words.Value).X + 2 * Padding + 1, LeastWidth, MostWidth);
        m_Balloon.Size = m_Balloon.Size with { X = width };
        var (screen, size, free) = (m_Screen.Rect, m_Balloon.Size, StageCover.Free);
        var (highest, lowest) = (screen.Top - free.X - size.Y / 2, screen.Y + free.Y + size.Y / 2);
        if (
            !m_Screen.Locate(head, camera, out var top)
            || !m_Screen.Locate(head - Chin * Vector3.UnitY, camera, out var chin)
            || !screen.Contains(top) && !screen.Contains(chin)
        )
        {
            ShowAsSubtitle(lowest);
            return;
        }
        var above = new Rect(top.X - size.X / 2, top.Y + Gap, size.X, size.Y);
        m_IsBelowFans |= RankingUserInformation.IsBehind(above, m_Screen, camera);
        var isAbove = !m_IsBelowFans && above.Center.Y < highest + (m_IsUp ? Gap : 0);
        m_IsUp = isAbove;
        if (StageCover.IsOverLetter && !isAbove)
        {
            ShowAsSubtitle(lowest);
            return;
        }
        var height = isAbove
            ? Math.Min(above.Center.Y, highest)
            : Math.Max(Math.Min(chin.Y - Gap - size.Y / 2, highest), lowest);
        var isBesideButtons =
            height + size.Y / 2 > screen.Top - (StageCover.IsInRoom ? RoomButtonsBottom : ButtonsBottom);
        var room = (screen.Width - size.X) / 2;
        var place = new Vector2(
            Math.Clamp(top.X, SideMargin - room, room - (isBesideButtons ? ButtonsMargin : SideMargin)),
            height
        );
        var found = MakeWay(place, isAbove ? 1 : -1);
        if (isAbove && found.Y > highest)
        {
            isAbove = false;
            found = MakeWay(place, -1);
        }
        m_Balloon.Anchored = found;
        m_TailDown.Object.ActiveSelf = isAbove;
        m_TailUp.Object.ActiveSelf = !isAbove;
        var tail = isAbove ? m_TailDown : m_TailUp;
        tail.Anchored = tail.Anchored with
        {
            X = Math.Clamp(top.X - place.X, Gap * 2 - size.X / 2, size.X / 2 - Gap * 2),
        };
    }

    /// <summary>Returns the next free place above (1) or below (-1) those who have begun to speak since.</summary>
    Vector2 MakeWay(Vector2 place, int direction)
    {
        var reach = m_IsAside ? Sway : default;
        m_IsAside = false;
        for (var i = s_Spoken.Count - 1; s_Spoken[i] != this; i--)
        {
            var (other, size) = (s_Spoken[i].m_Balloon, (s_Spoken[i].m_Balloon.Size + m_Balloon.Size) / 2);
            var between = Vector2.Abs(other.Anchored - place) - size;
            if (s_Spoken[i].m_Group.Alpha == 0 || between.X >= reach.X || between.Y >= reach.Y)
                continue;
            place.Y = other.Anchored.Y + direction * (size.Y + Between);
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
