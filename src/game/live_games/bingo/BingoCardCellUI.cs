/*
 * Shows a cell of a bingo card as not drawn, drawn or marked, and lets the player mark a drawn
 * one. The first SetUp gives the cell its rank, numbers and dispatcher; the second brings a new
 * status and rests on what the first stored. A click doesn't mark at once: OnClick starts the flip
 * animation, whose event then shows the marked face and dispatches Event.OnClick with the stored
 * BingoInfo.
 */
using Brevant.Net;
using Quorix.SimpleEvent;

namespace Brevant.Live.Service;

/// <summary>One cell of a bingo card. When its number has been drawn, the player marks it.</summary>
public class BingoCardCellUI : Component
{
    const string TriggerFrip = "flip_card";

    static readonly NameId Default = "Default",
        Lot = "Lot",
        Click = "Click";

    public Color NotLotNumberColor = new(.2f, .2f, .2f, 1),
        MarkedNumberColor = Color.White;

    /// <summary>Colours by the card's rank: of a number that was just drawn, and behind one that is marked.</summary>
    public Color[] LotNumberColors = [];
    Animator m_Animator;
    AnimEventReceiver m_EventReceiver;
    Image m_BackGroundImage;
    SceneObject m_FreeImage;
    Text m_NumberText,
        m_Ex1Number1Text,
        m_Ex1Number2Text;
    Button m_Button;

    /// <summary>Sprites of a number that isn't drawn, is just drawn, and is marked.</summary>
    Sprite[] m_BingoStatusSprites;

    [NonSerialized]
    IDispatcher? m_Dispatcher;

    /// <summary>
    /// m_CurrentStatus decides whether a click counts; m_LastStatus keeps the status of the last
    /// update, to notice a step from drawn to marked.
    /// </summary>
    [NonSerialized]
    CellStatus m_CurrentStatus,
        m_LastStatus;

    [NonSerialized]
    BingoInfo m_BingoInfo;

    [NonSerialized]
    BingoCardRank m_BingoCardRank = BingoCardRank.Normal;

    [NonSerialized]
    bool m_CanClick,
        m_IsManuallyMarked;

    /// <summary>
    /// Ranks begin at 1 and colours at index 0, so rank 2 takes LotNumberColors[1].
    /// </summary>
    Color RankColor => LotNumberColors[(int)m_BingoCardRank - 1];

    /// <summary>
    /// The values are indexes into m_BingoStatusSprites.
    /// </summary>
    public enum CellStatus
    {
        NotLot = 0,
        LotNumber = 1,
        Marked = 2,
    }

    public enum BingoInfo
    {
        None = 0,
        FirstReach = 1,
        FirstBingo = 2,
    }

    public enum Event
    {
        OnClick = 0,
    }

    protected override void OnCreated()
    {
        m_Button.Clicked += OnClick;
        m_EventReceiver.SetTrigger(name =>
        {
            if (name != TriggerFrip)
                return;
            Show(CellStatus.Marked, MarkedNumberColor);
            m_Dispatcher?.Dispatch(Event.OnClick, (int)m_BingoInfo);
        });
    }

    /// <summary>
    /// Number 0 makes a free cell, marked from the start; exNumber 0 means a single number. So 7
    /// with 0 shows one text, 7 with 12 the pair. A null dispatcher keeps the one from before.
    /// </summary>
    public void SetUp(BingoCardRank rank, byte number, byte exNumber, IDispatcher? dispatcher)
    {
        m_Dispatcher = dispatcher ?? m_Dispatcher;
        m_BingoCardRank = rank;
        m_CanClick = true;
        var hasTwo = exNumber != 0;
        m_FreeImage.ActiveSelf = number == 0;
        m_NumberText.Object.ActiveSelf = number != 0 && !hasTwo;
        m_Ex1Number1Text.Object.ActiveSelf = m_Ex1Number2Text.Object.ActiveSelf = number != 0 && hasTwo;
        m_NumberText.Value = m_Ex1Number1Text.Value = $"{number}";
        m_Ex1Number2Text.Value = $"{exNumber}";
        if (number == 0)
            Show(CellStatus.Marked, MarkedNumberColor);
        else
            Show(CellStatus.NotLot, NotLotNumberColor);
    }

    public void SetUp(byte number, byte exNumber, CellStatus status, BingoInfo info)
    {
        SetUp(m_BingoCardRank, number, exNumber, null);
        m_CurrentStatus = status;
        m_BingoInfo = info;
        // Plays when the mark comes from an update; after the player's own click the sound has
        // been heard already.
        if (status == CellStatus.Marked && !m_IsManuallyMarked && m_LastStatus == CellStatus.LotNumber)
            SoundManager.I.PlaySe(SoundId.SE.LiveTouchCell);
        m_Animator.Play(status == CellStatus.LotNumber ? Lot : Default);
        Show(
            status,
            status switch
            {
                CellStatus.Marked => MarkedNumberColor,
                CellStatus.LotNumber => RankColor,
                _ => NotLotNumberColor,
            }
        );
        m_IsManuallyMarked = false;
        m_LastStatus = status;
    }

    public void SetNotLot()
    {
        // A free cell stays marked.
        if (m_FreeImage.ActiveSelf)
            return;
        m_CurrentStatus = CellStatus.NotLot;
        m_Animator.Play(Default);
        Show(CellStatus.NotLot, NotLotNumberColor);
    }

    void OnClick()
    {
        if (m_CurrentStatus != CellStatus.LotNumber || !m_CanClick)
            return;
        SoundManager.I.PlaySe(SoundId.SE.LiveTouchCell);
        // The status stays LotNumber until the next update, so this flag stops a second click
        // during the flip.
        m_CanClick = false;
        m_IsManuallyMarked = true;
        m_Animator.Play(Click);
    }

    void Show(CellStatus status, Color numbers)
    {
        m_BackGroundImage.Sprite = m_BingoStatusSprites[(int)status];
        // White leaves the sprite's own colours; a marked cell is tinted by rank.
        m_BackGroundImage.Color = status == CellStatus.Marked ? RankColor : Color.White;
        m_NumberText.Color = m_Ex1Number1Text.Color = m_Ex1Number2Text.Color = numbers;
    }
}
