using Brevant.Live.Service;
using Brevant.Realtime;
using Quorix;
using Quorix.FutureEx;

namespace Brevant.Live;

/// <summary>A board on the stage with the best players of a game. Several records may fill it; the first one brings the title.</summary>
public class GameRankingBoardInformation : Component
{
    /// <summary>The cells in the order in which they are filled.</summary>
    List<GameRankingCell> m_CellObjectList = [];

    /// <summary>Shown when there are more players than cells, and when there are none.</summary>
    SceneObject m_Others,
        m_EmptyRoot;
    Text m_Title;

    [NonSerialized]
    SyncGameRankingHandler m_Handler;

    protected override void OnCreated()
    {
        foreach (var cell in m_CellObjectList)
            cell.Object.ActiveSelf = false;
        m_Others.ActiveSelf = m_EmptyRoot.ActiveSelf = false;
        m_Title.Value = "";
        m_Handler = Object.Add<SyncGameRankingHandler>();
        m_Handler.SetApplyer(info => Set(info));
    }

    /// <summary>Completes when all icons have loaded; with false when the ranking is empty.</summary>
    public IFuture<bool> Set(GameRankingTrackInfo info)
    {
        m_Handler.Set(info);
        if (info.CellHeadIndex == 0)
        {
            m_Title.Value = info.Title;
            m_Others.ActiveSelf = info.IsOverLimit;
        }
        if (info.CellList is not { Count: > 0 } entries)
        {
            m_EmptyRoot.ActiveSelf = true;
            return FutureHelper.Success(false);
        }
        List<IFuture<bool>> loading = [];
        for (var i = 0; i < entries.Count && i + info.CellHeadIndex < m_CellObjectList.Count; i++)
            if (entries[i] is { } entry)
                loading.Add(m_CellObjectList[i + info.CellHeadIndex].Set(entry.UserName, entry.UserIconURL));
        return Future.Combine(loading).Concat(_ => true);
    }
}

/// <summary>One entry of the ranking.</summary>
public class GameRankingCell : Component
{
    UIWebRequestImage m_UserIcon;
    Text m_UserName;

    /// <summary>False when the picture can't be loaded.</summary>
    public IFuture<bool> Set(string userName, string userIconUrl)
    {
        Object.ActiveSelf = true;
        m_UserName.Value = userName;
        var shown = new Future<bool>();
        m_UserIcon.DownloadAndApplyImage(
            WebRequestImage.RestoreUserIconUrl(userIconUrl),
            () => shown.Success(true),
            () => shown.Success(false)
        );
        return shown;
    }
}
