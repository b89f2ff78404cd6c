using System.Collections;
using Brevant.Net;
using Brevant.Share;
using Quorix;
using Quorix.FutureEx;

namespace Brevant;

/// <summary>Counts the points up, and fills the meter once for each rank on the way.</summary>
public class UIFanPointUpImpl : Component
{
    public const string AssetPath = "UI/ui_story_fanPtUp";
    const float FullTime = 0.8f,
        TargetTime = 0.5f;

    /// <summary>A rank, with the points at which it and the next one begin. After the last one comes none.</summary>
    public record LevelData(int Level, int MinPoint, int MaxPoint, bool IsLast)
    {
        public int Diff => MaxPoint - MinPoint;
    }

    /// <summary>The ranks from the present one to the one that is reached.</summary>
    public record Param(int ActorId, LevelData[] LevelDataList, int CurrentPoint, int TargetPoint)
    {
        /// <summary>Performers with whom he has won something too, and who get no screen of their own.</summary>
        public int Others { get; init; }

        /// <summary>Returns null when nothing was won.</summary>
        public static Param? Of(int performer, UserCommentLevelSetting[] ranks, int before, int now)
        {
            if (now <= before || ranks.Length == 0)
                return null;
            // The last rank has no end.
            int EndOf(int i) => i + 1 < ranks.Length ? ranks[i + 1].Point : Math.Max(now, ranks[i].Point) + 1;
            var levels = ranks.Select(
                (rank, i) => new LevelData(rank.Level, rank.Point, EndOf(i), i == ranks.Length - 1)
            );
            return new Param(
                performer,
                [.. levels.Where(level => level.MaxPoint > before && level.MinPoint <= now)],
                before,
                now
            );
        }
    }

    float m_maxMeterValue = 324;
    Image m_actorIcon;
    Text m_actorName;
    Text m_additionalPoint;
    Text m_fanPoint;
    Text m_fanPointMax;
    SceneObject m_NextRank;
    Box m_upMeter;
    Text m_fanLevel;
    Text m_others;
    Button m_nextButton;

    [NonSerialized]
    Param m_param;
    IconLoader.Data? m_LoadedIcon;

    public IEnumerator Setup(Param param, Action onOk)
    {
        m_param = param;
        m_nextButton.Clicked += onOk;
        if (param.LevelDataList.Length == 0)
        {
            onOk();
            yield break;
        }
        var first = param.LevelDataList[0];
        m_actorName.Value = MasterDataManager.I.FindPelloma(param.ActorId)?.ShortName ?? "";
        m_additionalPoint.Value = $"+{param.TargetPoint - param.CurrentPoint}";
        m_others.Value = param.Others > 0 ? $"ほかの{param.Others}人とも、なかよしに" : "";
        ShowRank(first.Level);
        Show(first, RateOf(first, param.CurrentPoint));
        var icon = PellomaUtil.GetIcon(param.ActorId, PellomaUtil.IconType.Live);
        yield return icon.WaitForCompletion();
        m_LoadedIcon = icon.Value;
        m_actorIcon.Sprite = m_LoadedIcon.Sprite;
    }

    protected override void OnDestroyed() => m_LoadedIcon?.Dispose();

    /// <summary>True when a rank was reached.</summary>
    public IFuture<bool> PlayMeter(Action onLevelUp)
    {
        var result = new Future<bool>();
        Run(PlayMeter(onLevelUp, result));
        return result;
    }

    IEnumerator PlayMeter(Action onLevelUp, Future<bool> result)
    {
        var levels = m_param.LevelDataList;
        foreach (var level in levels[..^1])
        {
            yield return Fill(level, 1, FullTime);
            ShowRank(level.Level + 1);
            onLevelUp();
        }
        yield return Fill(levels[^1], RateOf(levels[^1], m_param.TargetPoint), TargetTime);
        result.Success(levels.Length > 1);
    }

    /// <summary>Fills the bar from where the player stood, or from its beginning.</summary>
    Tween Fill(LevelData level, float rate, float seconds) =>
        Tween
            .Value(
                Math.Max(0, RateOf(level, m_param.CurrentPoint)),
                rate,
                seconds,
                reached => Show(level, reached),
                this
            )
            .Ease(Easing.Linear);

    void Show(LevelData level, float rate)
    {
        m_upMeter.Size = new Vector2(m_upMeter.Size.X, m_maxMeterValue * (level.IsLast ? 1 : rate));
        m_fanPoint.Value = ((int)MathF.Round(level.MinPoint + rate * level.Diff)).ToString();
        m_fanPointMax.Value = level.MaxPoint.ToString();
        m_NextRank.ActiveSelf = !level.IsLast;
    }

    void ShowRank(int rank) => m_fanLevel.Value = rank.ToString();

    static float RateOf(LevelData level, int point) => (point - level.MinPoint) / (float)level.Diff;
}
