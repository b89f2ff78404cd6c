/*
 * Runs the result screen as one sequence. Initialize fills the fixed parts and starts Show, which
 * makes a row for each gift, lets all rows count the normal and then the bonus gain, restores the
 * finished ones and starts the voices. It ends with the OK button or, for a single gift finished
 * just now, with InventoryEffect. Both ways lead to OnPushClose, and the closing animation's event
 * then calls OnClose. Subclasses can change the preparation and the choice of voices.
 */
using System.Collections;
using Brevant;
using Brevant.Net;
using Quorix.Pelloma.Media;

/// <summary>Shows how much of the enemy's gift has been put together.</summary>
public class UIMapShootingResult : Component, IUIMapShootingResult
{
    public const string AssetPath = "UI/UIMapShootingResult";
    protected const int YellProgressComplete = 100;

    /// <summary>Seconds.</summary>
    const float CountPause = 0.2f;

    /// <summary>Percent that a gift passes, and what is said then; the highest one counts.</summary>
    static readonly (int Percent, string[] Voices)[] s_Voices =
    [
        (YellProgressComplete, ["GeneralYellComplete_07_00"]),
        (95, ["GeneralYellAlmost_07_00", "QuestTimerBattleGoing_07_00"]),
        (90, ["GeneralYellUpClose_07_00", "QuestTimerBattleGoing_07_00"]),
        (50, ["GeneralYellHalf_07_00", "QuestTimerBattleGoing_07_00"]),
    ];

    static readonly NameId CloseState = "Close";

    Animator m_Animator;
    Transform m_Rows;
    UIMapShootingResultYell m_UIYellRef;
    Image m_ResultBG;
    SceneObject m_PieceBonus,
        m_CampaignRoot;
    Text m_PieceAmount;
    Button m_OkButton;
    SceneObject m_BlockInput;
    UIMapShootingResultParam m_Param;
    RunningTask? m_Speaking;
    ISoundPlayContext? m_Voice,
        m_GaugeSound;

    public virtual void Initialize(UIMapShootingResultParam param)
    {
        m_Param = param;
        m_ResultBG.Sprite = param.ResultBG;
        m_OkButton.Clicked += OnPushClose;
        m_OkButton.Object.ActiveSelf = false;
        var pieces = param.BonusItem.Where(item => item.IsMemoryPiece()).Sum(item => item.Amount);
        m_PieceBonus.ActiveSelf = pieces > 0;
        m_PieceAmount.Value = $"+{pieces}";
        // Without map data the list is empty and the campaign sign stays hidden.
        m_CampaignRoot.ActiveSelf = Array.Exists(MasterDataManager.I.MapDataSet?.BoostCampaignList ?? [], campaign =>
            campaign.BoostType == BoostType.MemorialPiece
        );
        // OnClose hangs on the animation's event and not on the button, so the caller goes on only
        // after the closing animation has reported its end.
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
        var yells = m_Param
            .ProgressInfo.Select(info =>
            {
                var yell = m_UIYellRef.Copy(m_Rows);
                yell.Initialize(info, m_Param.IsLocalEnemy(info.GiftItemId));
                return yell;
            })
            .ToArray();
        yield return WaitFor.Until(() => m_Animator.Current().Is("Idle"));
        yield return Count(yells, static yell => yell.AddNormalMeter());
        // Without a bonus for at least one gift the whole round is left out, with its sound and
        // its pause. Otherwise rows that have none finish their count at once.
        if (yells.Any(yell => yell.HasBonus))
        {
            if (m_Param.IsSpeed)
                SoundManager.I.PlaySe(SoundId.SE.MapResultTelop);
            yield return Count(yells, yell => yell.AddBonusMeter(m_Param.IsSpeed));
        }
        yield return Restore(yells);
        // Runs beside the rest without being waited for, so the player can close while a voice is
        // heard. OnPushClose needs the handle to stop it.
        m_Speaking = Run(Speak());
        // Matches exactly one row, finished by this battle, whose gift was found in the master
        // data. Two rows, even if both are finished, or an unknown gift get the OK button instead.
        if (yells is not [{ IsCompletedNow: true, Gift: { } gift }])
        {
            m_OkButton.Object.ActiveSelf = true;
            yield break;
        }
        // After a single gift that has just become whole there is nothing more to look at.
        yield return WaitFor.Callback(done => InventoryEffect.Play(gift, Object, done));
        OnPushClose();
    }

    /// <summary>Counts for all gifts at once.</summary>
    IEnumerator Count(UIMapShootingResultYell[] yells, Func<UIMapShootingResultYell, IEnumerator> count)
    {
        m_GaugeSound = SoundManager.I.PlaySe(SoundId.SE.MapResultGaugeLoop, loop: true);
        // ToArray starts every count before the first wait. A lazy sequence would start each row
        // only after the one before had ended. Waiting for them in turn takes as long as the
        // longest.
        foreach (var running in yells.Select(yell => yell.Run(count(yell))).ToArray())
            yield return running;
        m_GaugeSound.Stop();
        yield return WaitFor.Seconds(CountPause);
    }

    /// <summary>Shows all gifts whole whose pieces are there.</summary>
    static IEnumerator Restore(UIMapShootingResultYell[] yells)
    {
        var whole = yells.Where(yell => yell.IsCompletedNow).ToArray();
        // One sound serves several gifts. A single one gets the same sound from InventoryEffect,
        // when its materials change.
        if (whole.Length > 1)
            SoundManager.I.PlaySe(SoundId.SE.MapRestoreAle);
        foreach (var running in whole.Select(yell => yell.Run(yell.Restore())).ToArray())
            yield return running;
    }

    /// <summary>
    /// Finds the highest mark that at least one gift crossed in this battle: from 40 to 96 it is
    /// 95, since the list runs downwards, while a gift that stays at 96 crosses none. If nothing
    /// matches, the default tuple has null for Voices, and Speak stays silent.
    /// </summary>
    protected virtual string[]? PlayYellProgressVoice(ProgressRateInfo[] infos) =>
        s_Voices
            .FirstOrDefault(passed =>
                !m_Param.IsFirstNormalEnemy
                && infos.Any(info =>
                    info.PreviousProgressRate < passed.Percent && info.CurrentProgressRate >= passed.Percent
                )
            )
            .Voices;

    IEnumerator Speak()
    {
        foreach (var voice in PlayYellProgressVoice(m_Param.ProgressInfo) ?? [])
        {
            m_Voice = SoundManager.I.PlayVoice(voice);
            // A negative length means that it isn't known yet. The wait also ends when the voice
            // becomes invalid, and Math.Max then turns a length that is still negative into no
            // pause.
            yield return WaitFor.While(() => m_Voice.IsValid() && m_Voice.Length < 0);
            yield return WaitFor.Seconds(Math.Max(m_Voice.Length, 0));
        }
    }

    public void OnEscape()
    {
        // Does nothing before the OK button shows, nor once closing has begun. With a single
        // finished gift the button never shows, so that sequence can't be cut short here.
        if (m_OkButton.Object.ActiveSelf && !m_BlockInput.ActiveSelf)
            OnPushClose();
    }

    void OnPushClose()
    {
        m_BlockInput.ActiveSelf = true;
        // The task stops before the voice; otherwise it could go on to the next line while the
        // screen closes.
        m_Speaking?.Stop();
        m_Voice?.Stop();
        m_Animator.Play(CloseState, 0);
    }

    /// <summary>
    /// The gauge sound loops, so it would play on if the screen were destroyed in the middle of a
    /// count.
    /// </summary>
    protected override void OnDestroyed() => m_GaugeSound?.Stop();
}
