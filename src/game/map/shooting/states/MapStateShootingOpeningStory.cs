/*
 * Leads a story encounter, with a boss or an ordinary enemy, from its opening to the shooting.
 * Begin requests the battle before it starts the opening, and OnOpened picks the way on: ordinary
 * enemies go straight to shooting, the first boss is explained in a dialog, and other bosses reach
 * BattleSelect. If the device's camera is chosen, calibration replaces the selection on the UI
 * stack, and events then lead to GoToShooting or back to BattleSelect.
 */
using Brevant;
using Brevant.Net;
using Quorix.SimpleEvent;

/// <summary>The story leads into a battle.</summary>
public class MapStateShootingOpeningStory : MapStateShootingOpeningGyroBoss
{
    const string FirstBossPicture = "Textures/Map/Shooting/tips_mainIMG_003",
        FirstBossDialog = "UI/UIMapShootingFirstBossDialog",
        FirstBossVoice = "TipsFirstBattle_00_00";

    protected override string[] VoiceNames { get; } =
    [
        FirstBossVoice,
        "TipsBossCounter_00_01",
        "GeneralGoGo_07_01",
        "QuestComplete_07_00",
        "QuestComplete_07_07",
        "GeneralBossRush_07_00",
    ];

    /// <summary>
    /// The parent class is made for bosses, so its music, greeting and appearance are used only
    /// when the enemy is one.
    /// </summary>
    protected override SoundId.BGM Music => Enemy.IsBoss ? base.Music : SoundId.BGM.MapShooting;
    protected override SoundId.SE Greeting => Enemy.IsBoss ? base.Greeting : SoundId.SE.MapEnemyEncount;

    protected override void Begin()
    {
        Enemy.Object.ActiveSelf = true;
        RequestBattle(enemies =>
        {
            Enemy.SetShootingParam(enemies);
            OnLoadEnd(Enemy);
        });
        base.Begin();
    }

    protected override void GoBack()
    {
        base.GoBack();
        m_Dispatcher.Dispatch(MapStateShootingStory.StoryEvent.Cancel);
    }

    protected override void PlayAppearance()
    {
        if (Enemy.IsBoss)
            base.PlayAppearance();
        else
            Enemy.PlayOpening(false);
    }

    protected override void OnOpened()
    {
        if (!Enemy.IsBoss)
            GoToShooting();
        else if (UserManager.I.IsEndDividedTutorial(DividedTutorialFlag.FirstBoss))
            BattleSelect();
        else
        {
            // Requested before the dialog opens, so the flag doesn't depend on how the player
            // closes it.
            TutorialDividedFlagUp.Request(new TutorialDividedFlagUpParam { Flag = DividedTutorialFlag.FirstBoss });
            ExplainBoss();
        }
    }

    /// <summary>
    /// The voice starts at once, the dialog only when the picture has loaded. OK stops the voice,
    /// which may still be speaking, and goes on to BattleSelect.
    /// </summary>
    void ExplainBoss()
    {
        var voice = SoundManager.I.PlayVoice(FirstBossVoice);
        ResourceManager
            .I.Load<Sprite>(FirstBossPicture)
            .ObserveSuccess(picture =>
                UIManager.I.OpenImageDialog(
                    FirstBossDialog,
                    picture,
                    "",
                    onOKAction: () =>
                    {
                        voice.Stop();
                        BattleSelect();
                    },
                    setNativeSize: false
                )
            );
    }

    /// <summary>Lets the player choose: a battle here, or in the device's own camera picture.</summary>
    void BattleSelect()
    {
        if (!Parameter.IsBattleSelect)
        {
            GoToShooting();
            return;
        }
        // OnGyro pops the selection itself, while OnAR only dispatches an event and leaves the
        // popping to its handler.
        Parameter.UIStacker.Push<UIMapShootingSelect>(
            UIMapShootingSelect.AssetPath,
            new UIMapShootingSelectParam
            {
                OnGyro = () => Parameter.UIStacker.Pop(GoToShooting),
                OnAR = () => m_Dispatcher.Dispatch(Event.AROn),
            }
        );
    }

    /// <summary>
    /// Calibration is pushed from Pop's callback, so that it takes the selection's place instead of
    /// lying on top of it.
    /// </summary>
    [EventHandler(MapARController.Event.AROn)]
    void OnAR() =>
        Parameter.UIStacker.Pop(() =>
            Parameter.UIStacker.Push<UIMapARCaribration>(
                UIMapARCaribration.AssetPath,
                new UIMapARCaribrationParam { Dispatcher = m_Dispatcher }
            )
        );

    [EventHandler(MapARController.Event.AREnable)]
    void OnAREnable() => Parameter.UIStacker.Pop(GoToShooting);

    [EventHandler(MapARController.Event.OnCreateFailed)]
    [EventHandler(UIMapARCaribration.Event.Back)]
    void OnARFailed() => Parameter.UIStacker.Pop(BattleSelect);
}
