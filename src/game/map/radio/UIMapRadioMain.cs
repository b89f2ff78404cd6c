/*
 * Builds the radio's screen from a list of shows and displays whether the radio plays. OnOpen
 * wires the buttons, copies one row per show and fills the header from the first show. Later
 * changes come from outside through ShowPlaying and Rotation; a click only calls the callbacks in
 * the parameters and changes nothing here by itself.
 */
using System.Collections;
using Brevant;
using Quorix.UGUIExtension;

public class UIMapRadioMainParam : UIStacker.DefaultParam
{
    /// <summary>At least one.</summary>
    public RadioMainItemListInfo[] RadioItemInfoList = [];
    public Action OnClickPlay,
        OnClickClose;
}

/// <summary>The radio: a record that turns while it plays, and the list of its shows.</summary>
public class UIMapRadioMain : AppStackableUI<UIMapRadioMainParam>
{
    public const string AssetPath = "UI/UIMapRadioMain";

    /// <summary>Degrees a second.</summary>
    const float RotCoef = 40;

    /// <summary>
    /// Turned about z by Rotation; at 40 degrees a second a full turn takes 9 seconds.
    /// </summary>
    Transform m_RotateRoot;
    Animator m_TitleLogoAnim;
    ImageBundleHelper m_PlayingImgHelper;
    Text m_PlayVolTitle;
    SceneObject m_PauseRoot;
    SceneObject m_PlayIcon;
    SceneObject m_Rows;
    UIMapRadioMainItem m_OriginalItem;
    Button m_PlayButton;
    Button m_CloseButton;

    /// <summary>
    /// The row of the first show, the one whose look ShowPlaying changes.
    /// </summary>
    [NonSerialized]
    UIMapRadioMainItem m_CurrentRadioItem;

    protected override IEnumerator OnOpen(UIMapRadioMainParam? param)
    {
        m_PlayButton.Clicked += m_Param.OnClickPlay;
        m_CloseButton.Clicked += m_Param.OnClickClose;
        foreach (var info in m_Param.RadioItemInfoList)
        {
            var item = m_OriginalItem.Copy(m_Rows);
            // A row's button does the same as the big play button, whichever row it is.
            item.Setup(info, m_Param.OnClickPlay);
            // Assigned in the first pass only, so it matches the entry 0 used below.
            m_CurrentRadioItem ??= item;
        }
        var current = m_Param.RadioItemInfoList[0];
        m_PlayVolTitle.Value = current.Title;
        m_PlayingImgHelper.Load(current.TopIconAssetPath);
        // Has to follow the loop, because it needs m_CurrentRadioItem.
        ShowPlaying(current.IsPlaying);
        yield break;
    }

    public void ShowPlaying(bool isPlaying)
    {
        m_PauseRoot.ActiveSelf = !isPlaying;
        m_PlayIcon.ActiveSelf = isPlaying;
        m_PlayVolTitle.Object.ActiveSelf = isPlaying;
        m_TitleLogoAnim.SetBool("On", isPlaying);
        m_CurrentRadioItem.ShowPlaying(isPlaying);
    }

    /// <summary>Called in each frame while the radio plays.</summary>
    public void Rotation() => m_RotateRoot.LocalAngles += new Vector3(0, 0, RotCoef * Clock.Delta);

    protected override void OnBackKey() => m_Param.OnClickClose();
}
