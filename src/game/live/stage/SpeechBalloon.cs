namespace Brevant.Live;

/// <summary>A performer's speech balloon, readable from every camera. It stands above her head, or below her chin if there is no room; while she is out of the picture, it becomes a subtitle. Without text it is hidden.</summary>
public class SpeechBalloon : Component
{
    /// <summary>Stands in letters for the name of who reads them.</summary>
    const string NamePlace = "[UserName]";

    /// <summary>How far below the top of her head the chin is, in metres.</summary>
    const float Chin = .56f;

    /// <summary>Keep the balloon clear of what lies above and below (`docs/look.md`), and of the speaker.</summary>
    const float TopMargin = 250,
        BottomMargin = 578,
        SideMargin = 24,
        Gap = 30;

    /// <summary>A tray leaves no room below the chin: words may reach higher then.</summary>
    const float TopMarginWithTray = 200,
        TrayMargin = 700;

    /// <summary>Above a letter's stage is the top row alone, and below it the controls of a recording: words that have no room above lie between, before her feet.</summary>
    const float TopMarginOfLetter = 140,
        SubtitleOfLetter = 280;

    /// <summary>How far the buttons below the top row reach down, also with those for the viewer's own room, and in from the right.</summary>
    const float ButtonsBottom = 366,
        RoomButtonsBottom = 602,
        ButtonsMargin = 124;

    const float LeastWidth = 180,
        MostWidth = 602,
        Padding = 28;

    /// <summary>Height of the songs' lines above the lower edge, and of the place between fighters and comments.</summary>
    const float Subtitle = 630,
        SubtitleOfFight = 300;

    Text m_Words;

    /// <summary>The whole screen, and what is moved on it.</summary>
    Box m_Screen,
        m_Balloon;

    /// <summary>Tails towards a speaker below the balloon, and above it.</summary>
    Box m_TailDown,
        m_TailUp;

    [NonSerialized]
    CanvasGroup m_Group;

    /// <summary>The balloon of the performer who began to speak last.</summary>
    static SpeechBalloon? s_Latest;
    string m_Said = "";

    protected override void OnCreated() => m_Group = Object.Get<CanvasGroup>()!;

    protected override void OnLateFrame()
    {
        if (m_Words.Value.Contains(NamePlace))
            m_Words.Value = m_Words.Value.Replace(NamePlace, UserManager.IsValid() ? UserManager.I.CallingName : "");
        if (m_Said != m_Words.Value)
        {
            m_Said = m_Words.Value;
            s_Latest = m_Said == "" ? s_Latest : this;
        }
        var camera = m_Said == "" ? null : LiveCameraManager.I?.Current;
        m_Group.Alpha = camera is null ? 0 : 1;
        if (camera is not null)
            Follow(camera);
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
        var isAbove = top.Y + Gap + size.Y < screen.Top - Math.Max(margin, covered);
        if (isLetter && !isAbove)
        {
            ShowAsSubtitle(SubtitleOfLetter);
            return;
        }
        var height = isAbove
            ? top.Y + Gap + size.Y / 2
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
        m_Balloon.Anchored = place;
        m_TailDown.Object.ActiveSelf = isAbove;
        m_TailUp.Object.ActiveSelf = !isAbove;
        var tail = isAbove ? m_TailDown : m_TailUp;
        tail.Anchored = tail.Anchored with
        {
            X = Math.Clamp(top.X - place.X, Gap * 2 - size.X / 2, size.X / 2 - Gap * 2),
        };
    }

    /// <summary>Somebody out of the picture who has had an answer doesn't cover it.</summary>
    void ShowAsSubtitle(float height)
    {
        if (s_Latest != this && s_Latest.Exists())
            m_Group.Alpha = 0;
        m_Balloon.Anchored = new Vector2(0, m_Screen.Rect.Y + height);
        m_TailDown.Object.ActiveSelf = m_TailUp.Object.ActiveSelf = false;
    }
}
