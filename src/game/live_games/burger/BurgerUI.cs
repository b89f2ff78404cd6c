/*
 * Shows score and time of a burger round and starts and stops BurgerPlayerUI. StartUserPlay
 * prepares the burgers, counts in, and then starts the game together with the countdown, whose end
 * calls EndGame.
 */
using Brevant.Net;
using Brevant.Share.Burger;
using Quorix.SimpleEvent;

namespace Brevant.Live.Service;

/// <summary>Nine places for burgers, the time and the score.</summary>
public class BurgerUI : SoloGameScreen
{
    public const string AssetPath = "UI/Burger/UIBurger";

    BurgerPlayerUI m_Player;
    Text m_ScoreText;

    public record UserPlayParam(float RemainTime, BurgerStageInfo StageInfo, bool IsTutorial, int SubScore);

    public enum Event
    {
        UpdateScore = 0,
    }

    public override LiveGameType GameType => LiveGameType.Burger;
    public override string LogoIcon => "Icon_Burger";
    public override MessageId.LiveData Description => MessageId.LiveData.BurgerDescription;
    protected override string ScoreAssetName => "Burger/ui_burger_score";

    public void StartUserPlay(UserPlayParam param)
    {
        m_CountDown.SetTime(param.RemainTime);
        // Done before the count-in, so that burgers from an earlier round are gone while it runs.
        m_Player.Init(Dispatcher!);
        CountIn(param.IsTutorial, SoundId.SE.LiveGameStartBuzzer, () =>
        {
            m_Player.StartGame(param.StageInfo, param.SubScore);
            CountDown(param.RemainTime, SoundId.SE.LiveGameEndBuzzer, m_Player.EndGame);
        });
    }

    [EventHandler(Event.UpdateScore)]
    void UpdateScore(int score) => m_ScoreText.Value = $"{score}";
}
