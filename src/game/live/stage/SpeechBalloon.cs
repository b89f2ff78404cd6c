using Brevant.Share;

namespace Brevant.Live;

/// <summary>A performer's speech balloon, readable from every camera. It stands above her head, or below her chin if there is no room, or a fan's face; while she is out of the picture, it becomes a subtitle. Without text it is hidden.</summary>
public class SpeechBalloon : Component
{
    /// <summary>The placeholder in letters for the reader's name.</summary>
    const string NamePlace = "[UserName]";

    /// <summary>How far below the top of her head the chin is, in metres.</summary>
    const float Chin = .56f;

    /// <summary>Keep the balloon clear of what lies above and below (`docs/look.md`), and of the speaker.</summary>
    const float TopMargin = 250,
        BottomMargin = 578,
        SideMargin = 24,
        Gap = 30;

    /// <summary>The margins while a game's tray covers the lower half of the screen: the balloon may then stand higher.</summary>
    const float TopMarginWithTray = 200,
        TrayMargin = 700;

    /// <summary>Something that reaches further down than this has all faces right below it: balloons go as low as they may then, still above what is chosen there.</summary>
    const float LongCover = 500,
        BottomMarginBelowCover = 606;

    /// <summary>For the stage of a letter: the margin at the top, and the height of the subtitle that replaces a balloon without room above her head.</summary>
    const float TopMarginOfLetter = 140,
        SubtitleOfLetter = 280;

    /// <summary>How far the buttons below the top row reach down, also with those for the viewer's own room, and in from the right.</summary>
    const float ButtonsBottom = 366,
        RoomButtonsBottom = 602,
        ButtonsMargin = 124;

    const float LeastWidth = 180,
        MostWidth = 602,
        Padding = 28;

    /// <summary>Heights of the subtitle above the lower edge: usually that of song lyrics, and in a fight between the fighters and the comments.</summary>
    const float Subtitle = 630,
        SubtitleOfFight = 300;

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
            m_IsBelowFans = false;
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
        var (screen, size) = (m_Screen.Rect, m_Balloon.Size);
        if (
            !m_Screen.Locate(head, camera, out var top)
            || !m_Screen.Locate(head - Chin * Vector3.UnitY, camera, out var chin)
            || !screen.Contains(top) && !screen.Contains(chin)
        )
        {
            ShowAsSubtitle(StageCover.IsOverFight ? SubtitleOfFight : Subtitle);
            return;
        }
        var (isLetter, hasTray, covered) = (StageCover.IsOverLetter, StageCover.HasTray, StageCover.LowestBottom);
        var margin =
            isLetter ? TopMarginOfLetter
            : hasTray ? TopMarginWithTray
            : TopMargin;
        var highest = screen.Top - Math.Max(margin, covered) - size.Y / 2;
        var above = new Rect(top.X - size.X / 2, top.Y + Gap, size.X, size.Y);
        m_IsBelowFans |= RankingUserInformation.IsBehind(above, m_Screen, camera);
        var isAbove = !m_IsBelowFans && above.Center.Y < highest;
        if (isLetter && !isAbove)
        {
            ShowAsSubtitle(SubtitleOfLetter);
            return;
        }
        var height =
            isAbove ? above.Center.Y
            : covered > LongCover ? screen.Y + BottomMarginBelowCover + size.Y / 2
            : Math.Max(
                Math.Min(chin.Y - Gap, screen.Top - covered) - size.Y / 2,
                screen.Y + (hasTray ? TrayMargin : BottomMargin) + size.Y / 2
            );
        var isBesideButtons =
            height + size.Y / 2 > screen.Top - (StageCover.IsInRoom ? RoomButtonsBottom : ButtonsBottom);
        var room = (screen.Width - size.X) / 2;
        var place = new Vector2(
            Math.Clamp(top.X, SideMargin - room, room - (isBesideButtons ? ButtonsMargin : SideMargin)),
            height
        );
        var free = MakeWay(place, isAbove ? 1 : -1);
        if (isAbove && free.Y > highest)
        {
            isAbove = false;
            free = MakeWay(place, -1);
        }
        m_Balloon.Anchored = free;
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
        m_Balloon.Anchored = new Vector2(0, m_Screen.Rect.Y + height);
        m_TailDown.Object.ActiveSelf = m_TailUp.Object.ActiveSelf = false;
    }
}
