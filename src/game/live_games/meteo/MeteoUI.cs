/*
 * Shows the falling objects, finds out which ones the player catches, and displays score and time.
 * The service drives it through events: PopItem takes an item from the pool, places it in a lane
 * and adds it to m_Falling. OnFrame then tests each item in that list, reports catches back to the
 * service, and passes finished items to Disappear, which returns them to the pool. The score shown
 * here comes only from UpdateScore events.
 */
using System.Collections;
using Brevant.Net;
using Quorix.SimpleEvent;

namespace Brevant.Live.Service;

/// <summary>The screen with five lanes of falling objects, and the figure that catches them.</summary>
public class MeteoUI : SoloGameScreen
{
    public const string AssetPath = "UI/Meteo/UIMeteo";

    MeteoPlayerUI m_Player;
    MeteoItemUI m_ItemPrefab;

    /// <summary>The points where objects appear, by lane.</summary>
    Box[] m_ItemPopLocaters;
    Text m_ScoreText,
        m_PenaltyText;

    [NonSerialized]
    ObjectPool<MeteoItemUI> m_Pool;

    /// <summary>
    /// Holds the items taken from the pool and not yet returned; Disappear must update both
    /// together.
    /// </summary>
    [NonSerialized]
    readonly List<MeteoItemUI> m_Falling = [];

    public record UserPlayParam(float RemainTime, bool IsTutorial, Action OnStart, Action OnEnd);

    public record ItemParam(int PopIndex, MeteoItem Type, float Speed);

    public enum Event
    {
        PopItem = 1,
        SpeedUp = 2,
        UpdateScore = 3,
    }

    public override LiveGameType GameType => LiveGameType.Meteo;
    public override string LogoIcon => "Icon_Meteo";
    public override MessageId.LiveData Description => MessageId.LiveData.MeteoDescription;
    protected override string ScoreAssetName => "Meteo/ui_meteo_score";

    protected override IEnumerator OnOpenImpl(LiveGameStackableUI.DefaultParam? param)
    {
        m_Pool = new ObjectPool<MeteoItemUI>(m_ItemPrefab, m_ItemPopLocaters[0], initialCount: 8);
        m_PenaltyText.Value = $"- {MeteoService.SubValue}";
        m_Player.Setup(Dispatcher!);
        yield return base.OnOpenImpl(param);
    }

    public void StartUserPlay(UserPlayParam param)
    {
        // Shows the full time during the count-in, before the clock starts to run.
        m_CountDown.SetTime(param.RemainTime);
        CountIn(param.IsTutorial, SoundId.SE.MeteoStart, () =>
        {
            // The waves and the clock start together, since the countdown's length is the sum of
            // the wave times.
            param.OnStart();
            CountDown(param.RemainTime, SoundId.SE.MeteoFinish, param.OnEnd);
        });
    }

    [EventHandler(Event.PopItem)]
    void PopItem(ItemParam param)
    {
        var item = m_Pool.Get()!;
        // Setup sets the local position to zero, so the lane's locater must be the parent for the
        // item to start there.
        item.Object.SetParent(m_ItemPopLocaters[param.PopIndex].Object, keepWorldPlace: false);
        item.Setup(param.Type, param.Speed);
        m_Falling.Add(item);
    }

    protected override void OnFrame()
    {
        // Runs backwards because Disappear removes the current item, which would shift the
        // following ones and make a forward loop skip one.
        for (var i = m_Falling.Count - 1; i >= 0; i--)
        {
            var item = m_Falling[i];
            // Crash clears CanBeCaught, so a bursting meteorite that still touches the figure
            // isn't counted again.
            if (item.CanBeCaught && m_Player.Catches(item))
            {
                item.Crash();
                m_Player.OnCrash(item.Type);
                if (item.Type == MeteoItem.Add)
                    ShowPoints(item.Transform.Position, MeteoService.AddValue);
                Dispatcher?.Dispatch(MeteoItemUI.Event.OnCrash, item.Type);
            }
            // Tested after the catch, so a satellite that was just hit leaves in the same frame,
            // while a meteorite stays until its burst ends.
            if (item.IsGone)
                Disappear(item);
        }
    }

    void Disappear(MeteoItemUI item)
    {
        m_Falling.Remove(item);
        m_Pool.Release(item);
    }

    public override void StartResult(SoloResultParam? param)
    {
        // Works on a copy, because Disappear changes m_Falling during the loop.
        m_Falling.ToList().ForEach(Disappear);
        base.StartResult(param);
    }

    [EventHandler(Event.SpeedUp)]
    void PlaySpeedUpEffect() => PlaySpeedUp();

    [EventHandler(Event.UpdateScore)]
    void UpdateScore(int score) => m_ScoreText.Value = $"{score}";
}
