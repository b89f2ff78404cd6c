/*
 * Plays back what a victory added to each gift, step by step, before the player may leave.
 * `Initialize` fills the panel and starts `Show`, which makes one `UIMapShootingResultYell` per
 * gift and waits for the opening animation. It then counts all rows up together, first the
 * acquired part and after a quick victory the bonus, restores completed gifts one by one and only
 * then offers the button. Closing plays an animation whose `onComplete` moment calls `OnClose`.
 */
using System.Collections;
using Brevant;
using Brevant.Net;
using Quorix.Pelloma.Media;

/// What a victory brought.
public class UIMapShootingResultParam
{
    public CommonItem[] BonusItem = [];

    /// One for each enemy.
    public ProgressRateInfo[] ProgressInfo = [];
    public Action? OnClose;
    public bool IsSpeed;

    /// Somebody else has the word then.
    public bool IsFirstNormalEnemy;
    public Func<int, bool> IsLocalEnemy = static _ => false;
}

/// How far the gifts have been put together that the enemies once were.
public class UIMapShootingResult : Component
{
    public const string AssetPath = "UI/UIMapShootingResult";

    /// Seconds.
    const float CountPause = 0.2f;

    /// Canvas units: without rows, and for each one.
    const float TrayHeight = 244,
        RowHeight = 210;

    /// Percent that a gift passes, and what is said then; the highest one counts.
    static readonly (int Percent, string[] Voices)[] s_Voices =
    [
        (100, ["GeneralYellComplete_07_00"]),
        (95, ["GeneralYellAlmost_07_00", "QuestTimerBattleGoing_07_00"]),
        (90, ["GeneralYellUpClose_07_00", "QuestTimerBattleGoing_07_00"]),
        (50, ["GeneralYellHalf_07_00", "QuestTimerBattleGoing_07_00"]),
    ];

    static readonly NameId CloseState = "Close";

    Animator m_Animator;
    Box m_Tray;
    Transform m_Rows;
    UIMapShootingResultYell m_RowRef;
    SceneObject m_PieceBonus;
    Text m_PieceAmount;
    Button m_OkButton;
    SceneObject m_BlockInput;
    UIMapShootingResultParam m_Param;
    RunningTask? m_Speaking;
    ISoundPlayContext? m_Voice,
        m_GaugeSound;

    public void Initialize(UIMapShootingResultParam param)
    {
        m_Param = param;
        m_Tray.SizeDelta = m_Tray.SizeDelta with { Y = TrayHeight + RowHeight * param.ProgressInfo.Length };
        m_OkButton.Clicked += OnPushClose;
        m_OkButton.Object.ActiveSelf = false;
        var pieces = param.BonusItem.Where(item => item.IsMemoryPiece()).Sum(item => item.Amount);
        m_PieceBonus.ActiveSelf = pieces > 0;
        m_PieceAmount.Value = $"+{pieces}";
        m_Animator
            .Object.GetOrAdd<AnimEventReceiver>()
            .SetTrigger(moment =>
            {
                if (moment == "onComplete")
                    param.OnClose?.Invoke();
            });
        Run(Show());
    }

    IEnumerator Show()
    {
        var rows = m_Param
            .ProgressInfo.Select(info =>
            {
                var row = m_RowRef.Copy(m_Rows);
                row.Initialize(info, m_Param.IsLocalEnemy(info.GiftItemId));
                return row;
            })
            .ToArray();
        yield return WaitFor.Until(() => m_Animator.Current().Is("Idle"));
        yield return Count(rows, static row => row.CountAcquired());
        if (m_Param.IsSpeed && rows.Any(row => row.HasBonus))
        {
            SoundManager.I.PlaySe(SoundId.SE.MapResultTelop);
            yield return Count(rows, static row => row.CountBonus());
        }
        foreach (var row in rows.Where(row => row.IsCompletedNow))
        {
            SoundManager.I.PlaySe(SoundId.SE.MapRestoreAle);
            yield return row.Restore();
        }
        m_OkButton.Object.ActiveSelf = true;
        if (!m_Param.IsFirstNormalEnemy)
            m_Speaking = Run(Speak());
    }

    /// All rows at once.
    IEnumerator Count(UIMapShootingResultYell[] rows, Func<UIMapShootingResultYell, IEnumerator> count)
    {
        m_GaugeSound = SoundManager.I.PlaySe(SoundId.SE.MapResultGaugeLoop, loop: true);
        // `ToArray` starts every row's count before the first wait. Without it the lazy `Select`
        // would start each row only after the one before had finished.
        foreach (var running in rows.Select(row => row.Run(count(row))).ToArray())
            yield return running;
        m_GaugeSound.Stop();
        yield return WaitFor.Seconds(CountPause);
    }

    IEnumerator Speak()
    {
        // The list runs from high to low, so the first hit is the highest mark that any gift
        // passed now: going from 40 to 96 percent passes 50, 90 and 95, and the voices for 95 are
        // played. Going from 96 to 98 passes none; the default entry then has null voices, hence
        // the empty list below.
        var voices = s_Voices
            .FirstOrDefault(passed =>
                m_Param.ProgressInfo.Any(info =>
                    info.PreviousProgressRate < passed.Percent && info.CurrentProgressRate >= passed.Percent
                )
            )
            .Voices;
        foreach (var voice in voices ?? [])
        {
            m_Voice = SoundManager.I.PlayVoice(voice);
            // A negative length is treated as not known yet. The wait also ends if the sound
            // becomes invalid, and the `Max` keeps a length that is still negative out of the
            // pause.
            yield return WaitFor.While(() => m_Voice.IsValid() && m_Voice.Length < 0);
            yield return WaitFor.Seconds(Math.Max(m_Voice.Length, 0));
        }
    }

    public void OnEscape()
    {
        // The button only shows when the counting and restoring are through, so this can't cut
        // them short, and the blocker set by the first press stops a second one.
        if (m_OkButton.Object.ActiveSelf && !m_BlockInput.ActiveSelf)
            OnPushClose();
    }

    void OnPushClose()
    {
        m_BlockInput.ActiveSelf = true;
        // Halts the sequence as well as the sound, or the next voice could start during the
        // closing.
        m_Speaking?.Stop();
        m_Voice?.Stop();
        m_Animator.Play(CloseState, 0);
    }

    /// <summary>
    /// The gauge sound loops and would go on if the panel went away in the middle of a count.
    /// </summary>
    protected override void OnDestroyed() => m_GaugeSound?.Stop();
}

/// One gift, and how much of it there is.
public class UIMapShootingResultYell : Component
{
    /// Seconds for one count.
    const float MeterIncreaceTime = 0.5f;
    const int Whole = 100;

    static readonly NameId RestoreState = "Restore";

    Text m_Number,
        m_Name,
        m_Percent,
        m_Acquired,
        m_Bonus;
    ImageBundleHelper m_Icon;
    SceneObject m_Stars;
    SceneObject m_LocalLabel;
    SceneObject m_CompleteLabel;
    Image m_PrevMeter,
        m_AddMeter,
        m_BonusMeter;
    Animator m_Animator;
    ProgressRateInfo m_Info;

    public bool HasBonus => m_Info.AcquiredBonusProgressRate > 0;
    /// <summary>
    /// Both conditions are needed: a gift that stands at 100 percent but gained nothing this time
    /// isn't restored again.
    /// </summary>
    public bool IsCompletedNow => m_Info is { AcquiredProgressRate: > 0, CurrentProgressRate: >= Whole };

    public void Initialize(ProgressRateInfo info, bool isLocal)
    {
        m_Info = info;
        var master = MasterDataManager.I;
        var gift = master.FindGiftItem(info.GiftItemId);
        // Looks in the general book first and then in the local one; 7 becomes `#007`, and a gift
        // in neither book `#000`.
        m_Number.Value =
            $"#{(master.FindBookItemByGiftId(info.GiftItemId) ?? master.FindLocalBookItemByGiftId(info.GiftItemId))?.Number ?? 0:D3}";
        m_Name.Value = gift?.Name ?? "";
        for (var i = 0; i < m_Stars.Children.Count; i++)
            m_Stars.Children[i].ActiveSelf = i < gift?.Rarity;
        m_Icon.Load($"GiftIcon/{info.GiftItemId}", "Icon");
        m_LocalLabel.ActiveSelf = isLocal;
        m_CompleteLabel.ActiveSelf = false;
        m_Acquired.Value = m_Bonus.Value = "";
        Fill(m_PrevMeter, info.PreviousProgressRate);
        Fill(m_AddMeter, info.PreviousProgressRate);
        Fill(m_BonusMeter, info.PreviousProgressRate);
    }

    void Fill(Image meter, int percent)
    {
        // Rates above 100 are shown as 100. The percent text is shared by the three meters, so the
        // latest call decides what it says.
        percent = Math.Min(percent, Whole);
        meter.FillAmount = percent / (float)Whole;
        m_Percent.Value = $"{percent}%";
    }

    public IEnumerator CountAcquired()
    {
        m_Acquired.Value =
            m_Info.PreviousProgressRate >= Whole
                ? "もう、そろっています"
                : $"{MessageDataManager.I.GetMessage(MessageId.MapData.YellRestoreRate)} +{m_Info.AcquiredProgressRate}";
        return Count(m_AddMeter, m_Info.PreviousProgressRate, m_Info.AcquiredProgressRate);
    }

    public IEnumerator CountBonus()
    {
        if (!HasBonus)
            yield break;
        m_Bonus.Value = $"はやわざ +{m_Info.AcquiredBonusProgressRate}";
        yield return Count(
            m_BonusMeter,
            m_Info.PreviousProgressRate + m_Info.AcquiredProgressRate,
            m_Info.AcquiredBonusProgressRate
        );
    }

    IEnumerator Count(Image meter, int from, int more)
    {
        // Cuts the gain to what is missing: from 95 with 10 more gives 5, and from 100 gives 0.
        // The count then still takes its half second, with the meter at rest.
        more = Math.Clamp(Whole - from, 0, more);
        for (var time = 0f; time < MeterIncreaceTime; )
        {
            time += Clock.Delta;
            // The share is capped at 1, so the last step lands on the full gain even if a frame
            // overshoots.
            Fill(meter, from + (int)(more * Math.Min(time / MeterIncreaceTime, 1)));
            yield return null;
        }
    }

    /// All pieces are there: it is whole again.
    public IEnumerator Restore()
    {
        m_CompleteLabel.ActiveSelf = true;
        m_Animator.Play(RestoreState, 0);
        // The wait below reads the current state's time, so the jump to `Restore` has to be in
        // effect first; advancing by zero applies it without moving the animation on.
        m_Animator.Advance(0);
        yield return WaitFor.Until(() => m_Animator.Current().NormalisedTime >= 1);
    }
}
