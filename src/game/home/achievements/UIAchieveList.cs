using System.Collections;
using Brevant.Net;
using Quorix.UGUIExtension;

namespace Brevant;

public class UIAchieveListParam : UIStacker.DefaultParam
{
    public required Action OnButtonClose;
    public int PellomaId;
}

/// The medals that the user can win with one performer.
public class UIAchieveList : AppStackableUI<UIAchieveListParam>
{
    public const string AssetPath = "UI/UIAchieveList";
    const string IconName = "CastIcon";

    ImageBundleHelper m_CastIconHelper;
    Text m_CharaName;
    Text m_AchieveCount;
    Box m_Rows;
    UIMemberAchieveItem m_AchieveOriginalCell;
    Action m_OnButtonClose;

    public override UITransitionBase? GetTransition() => Object.Get<UITransitionBase>();

    protected override IEnumerator OnOpen(UIAchieveListParam? param)
    {
        m_OnButtonClose = param!.OnButtonClose;
        m_CharaName.Value = MasterDataManager.I.FindPelloma(param.PellomaId)?.Name ?? "";
        m_CastIconHelper.Load(PellomaUtil.GetTexturePath(param.PellomaId, IconName));
        m_AchieveCount.Value = "";
        var api = new AchievementListApi { Param = { PellomaId = param.PellomaId } };
        api.OnSuccess += response => Show(response.AchievementDataList ?? []);
        NetworkManager.I.Request(api);
        yield break;
    }

    void Show(AchievementData[] medals)
    {
        foreach (var medal in medals)
            m_AchieveOriginalCell.Copy(m_Rows).Setup(medal);
        var missions = medals.SelectMany(medal => medal.AchievementDetails).ToArray();
        m_AchieveCount.Value =
            $"{missions.Count(mission => mission.Status != CommonMissionStatus.NotClear)} / {missions.Length}";
    }

    public void OnClickClose() => m_OnButtonClose();

    public override void OnEscape(Action? onComplete)
    {
        OnClickClose();
        onComplete?.Invoke();
    }
}
