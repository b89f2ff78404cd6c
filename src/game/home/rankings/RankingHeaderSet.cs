/*
 * Shows a performer in one of the headers of a ranking and reports taps on her. `Initialize`
 * connects the button once; the static `Setup` can then run for each new ranking and spreads the
 * performers over the headers.
 */
using Brevant.Net;

namespace Brevant;

/// <summary>A performer over a ranking. Those beside the shown one can be tapped.</summary>
[Serializable]
public class RankingHeaderSet
{
    const string IconName = "CastIcon";

    Image m_BackGround;
    ImageBundleHelper m_CastIcon;
    Text? m_Name;
    Button? m_CastChangeButton;

    [NonSerialized]
    Pelloma m_Data;
    Action<int>? m_OnClickCastChangeButton;

    public int PellomaId => m_Data.PellomaId;

    /// <summary>The shown performer first, then the next one, and the one before.</summary>
    public static void Setup(
        RankingHeaderSet[] headers,
        Pelloma[] pellomas,
        int pellomaId,
        FavoriteRankingUISetting setting,
        Action<int> onClick
    )
    {
        // The id must be among `pellomas`, as a result of -1 would lead to an index outside the
        // array.
        var shown = Array.FindIndex(pellomas, pelloma => pelloma.PellomaId == pellomaId);
        // The remainder closes the circle. With five performers and index 4 shown, the headers get
        // 4, 0 and 3.
        for (var i = 0; i < headers.Length; i++)
            headers[i].Setup(pellomas[(shown + (i < 2 ? i : pellomas.Length - 1)) % pellomas.Length], setting, onClick);
    }

    public void Initialize()
    {
        // The handler reads the id and the callback at the tap, so a later `Setup` needs no new
        // handler. A second `Initialize` would make each tap count twice.
        if (m_CastChangeButton.Exists())
            m_CastChangeButton.Clicked += () => m_OnClickCastChangeButton?.Invoke(PellomaId);
    }

    void Setup(Pelloma pelloma, FavoriteRankingUISetting setting, Action<int> onClick)
    {
        m_Data = pelloma;
        m_OnClickCastChangeButton = onClick;
        m_BackGround.Color = setting.GetRightBottomBackGroundColor(pelloma.PellomaId);
        m_CastIcon.Load(PellomaUtil.GetTexturePath(pelloma.PellomaId, IconName));
        if (m_Name.Exists())
            m_Name.Value = pelloma.ShortName;
    }
}
