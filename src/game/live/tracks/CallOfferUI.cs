using System.Collections;
using Quorix.UGUIExtension;

namespace Brevant.Live;

/// <summary>Asks whether the viewer would like to be phoned. The back key doesn't close it.</summary>
public class CallOfferUI : AppStackableUI<CallOfferUI.Param>
{
    public const string AssetPath = "UI/UICallOffer";

    public class Param : UIStacker.DefaultParam
    {
        /// <summary>Called with whether the viewer would like to be phoned.</summary>
        public Action<bool> OnSelect;
    }

    Button m_offerButton;
    Button m_notOfferButton;

    protected override void OnBackKey() { }

    protected override IEnumerator OnOpen(Param? param)
    {
        m_offerButton.Clicked += () => Answer(true);
        m_notOfferButton.Clicked += () => Answer(false);
        yield break;

        void Answer(bool isOffered)
        {
            m_offerButton.Interactable = m_notOfferButton.Interactable = false;
            param!.OnSelect(isOffered);
        }
    }
}
