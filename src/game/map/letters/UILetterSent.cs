using System.Collections;
using Brevant;
using Brevant.Net;
using Quorix.UGUIExtension;

public class UILetterSentParam : UIStacker.DefaultParam
{
    /// <summary>The live in which the letter may be read.</summary>
    public LiveForUser? LiveInfo;
    public int PellomaId;
    public Action OnSent;
}

/// <summary>Thanks the player for a letter, in the name of the performer who will read it.</summary>
public class UILetterSent : AppStackableUI<UILetterSentParam>
{
    public const string AssetPath = "UI/UILetterSent";

    ImageBundleHelper m_ThankYouImage;
    SceneObject m_LiveInfoRoot;
    Text m_LiveDateText;
    Text m_NameText;

    protected override IEnumerator OnOpen(UILetterSentParam? param)
    {
        m_ThankYouImage.Load(PellomaUtil.GetTexturePath(m_Param.PellomaId, "RichLetter"));
        m_NameText.Value = MasterDataManager.I.FindPelloma(m_Param.PellomaId)?.Name ?? "";
        m_LiveInfoRoot.ActiveSelf = m_Param.LiveInfo is not null;
        if (m_Param.LiveInfo is { } live)
            m_LiveDateText.Value = live.GetLiveScheduleDate("yyyy年M月d日(ddd)H:mm");
        SoundManager.I.PlaySe(SoundId.SE.MapSendLetter);
        yield break;
    }

    public void OnClickClose() => m_Param.OnSent();

    protected override void OnBackKey() => OnClickClose();
}
