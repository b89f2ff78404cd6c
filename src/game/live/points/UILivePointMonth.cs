using Brevant.Net;
using Quorix.FutureEx;

namespace Brevant.Live;

/// <summary>The player's month with a performer: how his name looks among the comments, his points, and how many he lacks for the next level.</summary>
public class UILivePointMonth : Component
{
    const string PointFormat = "{0:#,0}pt",
        ResetFormat = "{0}に、0へもどります";

    /// <summary>The name stands on the ground that it has among the comments.</summary>
    Image m_NameBase;
    Text m_UserName;
    Image m_CommntBG;
    Text m_CommentLevel;
    Text m_MonthPoint,
        m_NextLivePoint,
        m_MonthReset;

    public void Setup(LivePointSetting setting, int pellomaId)
    {
        var levels = setting.CommentLevelSettings ?? [];
        var mine = UserManager.I.UserDataSet?.GetCommentLevel(pellomaId);
        var (level, points) = (mine?.Level ?? 1, mine?.Point ?? 0);
        m_UserName.Value = UserManager.I.UserName;
        m_CommentLevel.Value = $"Lv{level}";
        m_MonthPoint.Value = string.Format(PointFormat, points);
        m_NextLivePoint.Value = string.Format(PointFormat, level < levels.Length ? levels[level].Point - points : 0);
        m_MonthReset.Value = string.Format(ResetFormat, LiveForUser.GetDate(setting.LivePointResetTime, "M月d日"));
        ResourceManager
            .I.Load<ChatFormatList>(ChatFormatList.AssetPath)
            .AddOwner(this)
            .ObserveSuccess(formats =>
            {
                if (!this.Exists())
                    return;
                var format = formats.Get(level);
                m_NameBase.Color = format.BaseColor;
                m_UserName.Color = m_CommntBG.Color = format.NameColor;
            });
    }
}
