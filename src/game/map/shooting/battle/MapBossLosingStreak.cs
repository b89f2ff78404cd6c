using System.Collections;
using Brevant;
using Brevant.Net;
using Quorix.Pelloma.Media;

/// <summary>How often in a row bosses have beaten the player. After several defeats he is offered easier battles.</summary>
sealed class MapBossLosingStreak(Component owner, IMapEpisodeListener? episodes)
{
    const string Picture = "Textures/Map/Shooting/tuto_headerIMG_nanido",
        BossLosingStreakDialogPath = "UI/UIMapShootingBossLosingStreakDialog";
    static readonly string[] s_Voices = ["TipsDifficultyDown_00_00", "TipsDifficultyDown_00_01"];

    static int Count
    {
        get => SaveData.I.Map.BossLosingStreakCount;
        set
        {
            if (SaveData.I.Map.BossLosingStreakCount == value)
                return;
            SaveData.I.Map.SetBossLosingStreakCount(value);
            SaveData.I.Save();
        }
    }

    /// <summary>Defeats count once the difficulty can be chosen, and only while it isn't the lowest.</summary>
    bool CanBeEasier =>
        episodes?.CheckUnlockEpisode(MasterDataManager.I.GetTmpDataFromKey("MapMenuStartEpisodeNum")) == true
        && MasterDataManager.I.UserSetting?.DifficultyLevel != DifficultyLevel.Easy;

    public void End() => Count = 0;

    /// <summary>Calls back at once, or when the player has closed the offer.</summary>
    public void Add(Action onClose)
    {
        if (!CanBeEasier || ++Count < MasterDataManager.I.GetTmpDataFromKey("DialogShowBossLosingStreakCount"))
        {
            onClose();
            return;
        }
        End();
        ISoundPlayContext? voice = null;
        var speech = UIManager.I.Run(Say(s_Voices, said => voice = said));
        ResourceManager
            .I.Load<Sprite>(Picture)
            .AddOwner(owner)
            .ObserveSuccess(sprite =>
                UIManager.I.OpenImageDialog(
                    BossLosingStreakDialogPath,
                    sprite,
                    "",
                    onOKAction: () =>
                    {
                        speech.Stop();
                        voice?.Stop();
                        onClose();
                    },
                    setNativeSize: false
                )
            );
    }

    /// <summary>Says one sentence after the other.</summary>
    static IEnumerator Say(string[] voices, Action<ISoundPlayContext> onSay)
    {
        foreach (var name in voices)
        {
            var voice = SoundManager.I.PlayVoice(name);
            onSay(voice);
            while (voice.IsValid())
                yield return null;
        }
    }
}
