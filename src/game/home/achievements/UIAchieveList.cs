/*
 * Asks the server for one performer's medals and shows them as tappable cells, with a tally per
 * rarity above. Opening sets the name and pictures from local master data and then sends the
 * request; the answer goes through Show, which builds both cells and tallies. A tap pushes the
 * detail screen over this one. If that screen reports a change when it closes, the same request
 * runs again, so the list is rebuilt from the server's answer and not patched in place.
 */
using System.Collections;
using Brevant.Net;
using Quorix.UGUIExtension;

namespace Brevant;

public class UIAchieveListParam : UIStacker.DefaultParam
{
    public required Action OnButtonClose;
    public int PellomaId;
}

/// <summary>The medals that the user can win with one performer. A tap shows what each asks for.</summary>
public class UIAchieveList : UIListAnimationCommon<UIAchieveListParam>
{
    public const string AssetPath = "UI/UIAchieveList";
    const string BgName = "CastBG",
        IconName = "CastIcon";

    ImageBundleHelper m_HeaderImage;
    ImageBundleHelper m_CastIconHelper;
    Text m_CharaName;

    /// <summary>Bronze, silver, gold.</summary>
    Text[] m_AchieveCounts = [];
    Box m_Rows;
    UIMemberAchieveItem m_AchieveOriginalCell;
    Action m_OnButtonClose;
    int m_PellomaId;

    protected override IEnumerator OnOpen(UIAchieveListParam? param)
    {
        m_OnButtonClose = param!.OnButtonClose;
        m_PellomaId = param.PellomaId;
        m_CharaName.Value = MasterDataManager.I.FindPelloma(m_PellomaId)?.Name ?? "";
        m_HeaderImage.Load(PellomaUtil.GetTexturePath(m_PellomaId, BgName));
        m_CastIconHelper.Load(PellomaUtil.GetTexturePath(m_PellomaId, IconName));
        Request();
        yield return base.OnOpen(param);
    }

    void Request(Action? onShown = null)
    {
        var api = new AchievementListApi { Param = { PellomaId = m_PellomaId } };
        NetworkManager.I.Request(
            api,
            response =>
            {
                Show(response.AchievementDataList ?? []);
                onShown?.Invoke();
            },
            onShown
        );
    }

    void Show(AchievementData[] medals)
    {
        // Show runs again after a detail with changes, so the cells of the last answer must go
        // first, or the medals would be listed twice.
        foreach (var cell in m_Rows.Object.GetAllInChildren<UIMemberAchieveItem>())
            cell.Object.Destroy();
        foreach (var medal in medals)
            m_AchieveOriginalCell.Copy(m_Rows).Setup(medal, OpenDetail);
        // Slot i counts the steps of rarity i + 1 over all medals together. A step whose reward
        // still waits counts as cleared: with NotClear, NotReceive and NotClear at rarity 1, slot
        // 0 reads 1/3.
        for (var i = 0; i < m_AchieveCounts.Length; i++)
        {
            var missions = medals
                .SelectMany(medal => medal.AchievementDetails)
                .Where(mission => mission.Rarity == i + 1)
                .ToArray();
            var cleared = missions.Count(mission => mission.Status != CommonMissionStatus.NotClear);
            m_AchieveCounts[i].Value = $"{cleared}<size=22>/{missions.Length}</size>";
        }
    }

    void OpenDetail(AchievementData medal) =>
        Stacker.Push<UIAchieveDetail>(
            UIAchieveDetail.AssetPath,
            new UIAchieveDetail.Param
            {
                Achievement = medal,
                OnButtonClose = isUpdated =>
                {
                    // After a change the detail stays on top until the new list is built, so the
                    // old state isn't seen beneath it.
                    if (isUpdated)
                        Request(() => Stacker.Pop());
                    else
                        Stacker.Pop();
                },
            }
        );

    public void OnClickClose() => m_OnButtonClose();

    protected override void OnBackKey() => OnClickClose();
}
