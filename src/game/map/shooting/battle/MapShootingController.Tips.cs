/*
 * Puts tips, the beam warning and the help pages over a running battle. Each passes through
 * BeginDialog, which blocks shots, pauses the arm and has the manager hold the enemy; KeepDialog
 * takes over once the dialog has loaded, and EndDialog undoes the pause when it closes. When
 * BeginDialog refuses, the callback for closing still runs, so that whoever waits for it can go
 * on. The flag m_BlockedShot is shared with the shooting code, which also sets it between the
 * enemies of a run.
 */
using Brevant;
using Quorix.FutureEx;
using Quorix.Pelloma.Media;
using Quorix.SimpleEvent;

// What the player reads in the middle of a battle; time stands still meanwhile.
public partial class MapShootingController
{
    const string PicturePath = "Textures/Map/Shooting/",
        FaultDialogPath = "UI/UIMapShootingFaultDialog",
        BeamDialogPath = "UI/UIMapShootingBeamDialog";

    /// <summary>Hits on the eyes after which somebody explains what to aim at.</summary>
    const int EnemyEyeHitFaultCount = 5;

    /// <summary>The pages about fighting. Each is read out the first time that it is seen in a battle.</summary>
    static readonly (string Picture, string Voice)[] s_HelpPages =
    [
        ("tips_tuto_gyro001", "TipsOpBattleStart_00_01"),
        ("tips_tuto_gyro002", "TipsOpBattleStart_00_00"),
        ("tips_tuto_gyro003", "TipsOpBattleAim_00_00"),
        ("tips_tuto_gyro004", "TipsBossCounter_00_03"),
    ];

    /// <summary>The last page is about bosses: nobody meets one in his first battle.</summary>
    int HelpPageCount => m_Mgr.IsOpening ? s_HelpPages.Length - 1 : s_HelpPages.Length;

    /// <summary>
    /// Indices into s_HelpPages. SetUp empties it, so the next battle reads the pages out again.
    /// </summary>
    readonly HashSet<int> m_ReadPages = [];

    [NonSerialized]
    ISoundPlayContext? m_PageVoice;

    /// <summary>
    /// Set when the dialog has loaded, not when it is asked for. Until then HideDialogs finds null
    /// and does nothing, which is why KeepDialog checks again whether the battle is over.
    /// </summary>
    [NonSerialized]
    UIDialogBase? m_Dialog;
    int m_EnemyEyeHitCount;
    /// <summary>
    /// Also set when time runs out, since the manager calls OnShootingClear in both cases.
    /// </summary>
    bool m_IsCleared;

    [NonSerialized]
    SceneObject? m_LastEyeHitBullet;

    [EventHandler(MapEnemyMoveTarget.Event.HitNormalEye)]
    void OnHitNormalEye(SceneObject bullet)
    {
        // One marble may report several hits in a row; they count once. Hits by A, A, B make two.
        if (bullet == m_LastEyeHitBullet)
            return;
        m_LastEyeHitBullet = bullet;
        if (++m_EnemyEyeHitCount < EnemyEyeHitFaultCount)
            return;
        // Starts over even if the tip can't be shown now: hits one to four return above, the fifth
        // asks for the tip, and five more are needed for the next.
        m_EnemyEyeHitCount = 0;
        ShowTip(
            FaultDialogPath,
            "tips_mainIMG_001",
            MessageId.MapData.ShootingAimSpark,
            "TipsOpBattleStart_00_00",
            null
        );
    }

    /// <summary>
    /// The callback also runs when the dialog is refused, so a boss that waits for EndBeamDialog
    /// gets its answer either way.
    /// </summary>
    [EventHandler(MapEnemyMoveTargetBossController.Event.PreBeam)]
    void OnPreBeam(MapEnemyMoveTargetBossController.PreBeamParam param) =>
        ShowTip(BeamDialogPath, "cautionBeam", MessageId.MapData.ShootingCautionBeam, "TipsBossCounter_00_02", () =>
        {
            SoundManager.I.PlayVoice("TipsBossCounter_00_01");
            param.EndBeamDialog?.Invoke();
        });

    void ShowTip(string dialog, string picture, MessageId.MapData message, string voice, Action? onOk)
    {
        if (!BeginDialog())
        {
            onOk?.Invoke();
            return;
        }
        var speech = SoundManager.I.PlayVoice(voice);
        ResourceManager
            .I.Load<Sprite>(PicturePath + picture)
            .AddOwner(this)
            .ObserveSuccess(sprite =>
                UIManager
                    .I.OpenImageDialog(
                        dialog,
                        sprite,
                        MessageDataManager.I.GetMessage(message),
                        onOKAction: () =>
                        {
                            speech.Stop();
                            // Comes before the callback, so that what follows finds the arm and
                            // the enemy released.
                            EndDialog();
                            onOk?.Invoke();
                        },
                        setNativeSize: false
                    )
                    .ObserveSuccess(KeepDialog)
            );
    }

    [EventHandler(UIMapShootingGyro.Event.OnClickHelp)]
    void OnClickHelp(Action onClose) => ShowScrollDialogs(onClose);

    /// <summary>Shows how to fight, page by page.</summary>
    public void ShowScrollDialogs(Action? onClose)
    {
        if (!BeginDialog())
        {
            onClose?.Invoke();
            return;
        }
        // Take keeps the order from the first page, so the page number that ReadOut gets fits
        // s_HelpPages: 0 to 2 in the opening battle, 0 to 3 later.
        UIManager
            .I.OpenScrollDialog(
                "",
                [
                    .. s_HelpPages
                        .Take(HelpPageCount)
                        .Select(page => new UIScrollDialog.ImageInfo { AssetPath = PicturePath + page.Picture }),
                ],
                () =>
                {
                    m_PageVoice?.Stop();
                    EndDialog();
                    onClose?.Invoke();
                },
                onChangePage: ReadOut
            )
            .ObserveSuccess(KeepDialog);
    }

    void ReadOut(int page)
    {
        m_PageVoice?.Stop();
        // Add returns true just for a page that isn't in the set yet. A page seen before leaves
        // null, and the next Stop has nothing to do.
        m_PageVoice = m_ReadPages.Add(page) ? SoundManager.I.PlayVoice(s_HelpPages[page].Voice) : null;
    }

    /// <summary>False when another page is open, or the battle is over.</summary>
    bool BeginDialog()
    {
        // The flag is also up between two enemies, so no dialog opens then.
        if (m_BlockedShot || !m_Mgr.CurrentStatus.IsPlaying)
            return false;
        m_BlockedShot = true;
        m_Arm.Pause(true);
        m_Mgr.ShowShootingDialog(true);
        return true;
    }

    /// <summary>
    /// The battle may have ended while the dialog was loading; then it is closed at once.
    /// </summary>
    void KeepDialog(UIDialogBase dialog)
    {
        m_Dialog = dialog;
        if (m_IsCleared || !m_Mgr.CurrentStatus.IsPlaying)
            HideDialogs();
        else
            m_UI?.HideTargetMarker();
    }

    void EndDialog()
    {
        m_Dialog = null;
        m_Arm.Pause(false);
        m_Mgr.ShowShootingDialog(false);
        // A marble in the air may have freed an enemy of a run meanwhile.
        m_BlockedShot = m_Mgr.CurrentStatus.IsInterval;
        if (!m_BlockedShot)
            m_UI?.ShowTargetMarker();
    }

    /// <summary>
    /// Goes through the dialog's OK, as if the player had pressed it.
    /// </summary>
    public void HideDialogs() => m_Dialog?.OnClickOK();

    public void OnShootingClear()
    {
        // Set first, so that a dialog which is still loading is closed by KeepDialog when it
        // arrives.
        m_IsCleared = true;
        HideDialogs();
    }
}
