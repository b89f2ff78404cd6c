using Brevant.EventOperations;
using Brevant.Net;

namespace Brevant;

/// <summary>An article of the shop in one of its colours, and whether the player can have it.</summary>
public class UIMyRoomShopItem : UIListAnimationItemCommon<UIMyRoomShopItem.Param>
{
    public class Param : BaseParam
    {
        public required MyRoomShopItem Data;
        public bool IsNew;

        /// <summary>True for the first article that the player can buy: a story may point at it.</summary>
        public bool IsOffered;
    }

    const string CategoryPath = "Textures/MyRoom/Category/IconEdge/{0}";

    /// <summary>The name by which stories may also find the article they point at.</summary>
    const string TutorialTarget = "Tutorial_Focus_ShopItem";
    const float PictureFadeIn = 0.3f;

    /// <summary>Seconds in which price and lack of materials take turns.</summary>
    const float FadeDuration = 2.5f;

    ImageBundleHelper m_iconHelper;

    ImageBundleHelper m_categoryHelper;
    Text m_rankText;
    Text m_priceText;
    SceneObject m_constructObject;
    SceneObject m_newObject;
    SceneObject m_rankObject;
    CanvasGroup m_priceObject;
    CanvasGroup m_materialObject;
    SceneObject? m_tutorialTarget;
    bool m_isAlternating;

    public MyRoomShopItem Data => m_Param.Data;
    public bool IsOffered => m_Param.IsOffered;

    public override bool UpdateData(Param param)
    {
        base.UpdateData(param);
        var user = UserManager.I;
        var coin = Data.GetCoinItem()!;
        var hasRank = user.UserData.RankGauge.Level >= Data.RequiredRank;
        var hasCoins = user.IsEnoughItem(coin);
        var hasMaterials = user.IsEnoughItem(Data.GetMaterialItem());
        ShowPicture(m_iconHelper, Data);
        ShowCategory(m_categoryHelper, Data);
        m_rankText.Value = Data.RequiredRank.ToString();
        m_priceText.Value = coin.Amount.ToString();
        m_priceText.Color = MyRoomConstants.PriceColor(hasCoins);
        m_newObject.ActiveSelf = param.IsNew;
        m_constructObject.ActiveSelf = hasRank && hasCoins && hasMaterials;
        Object.Tag = param.IsOffered ? Focus.TargetTag : "";
        if (param.IsOffered)
            m_tutorialTarget ??= new SceneObject(TutorialTarget, Object) { Tag = Focus.TargetTag };
        m_tutorialTarget?.ActiveSelf = param.IsOffered;
        m_rankObject.ActiveSelf = !hasRank;
        m_isAlternating = hasRank && !hasCoins && !hasMaterials;
        m_priceObject.Object.ActiveSelf = hasRank && (hasMaterials || m_isAlternating);
        m_materialObject.Object.ActiveSelf = hasRank && !hasMaterials;
        m_priceObject.Alpha = m_materialObject.Alpha = 1;
        return false;
    }

    /// <summary>Shows the article's picture, which fades in once it is there.</summary>
    internal static void ShowPicture(ImageBundleHelper picture, MyRoomArticle article)
    {
        if (picture.PathName == article.AssetPath)
            return;
        var fade = picture.Object.Get<CanvasGroupHelper>()!;
        picture.SetOnLoadedAction(() =>
        {
            fade.HideAlpha();
            fade.ShowFade(PictureFadeIn);
        });
        picture.Load(article.AssetPath);
    }

    /// <summary>Shows whether a pattern is a floor or a wallpaper.</summary>
    internal static void ShowCategory(ImageBundleHelper sign, MyRoomArticle article)
    {
        sign.Object.ActiveSelf = !article.IsObject;
        if (!article.IsObject)
            sign.Load(string.Format(CategoryPath, article.CategoryTop));
    }

    protected override void OnFrame()
    {
        if (!m_isAlternating)
            return;
        var wave = (float)Math.Sin(Clock.Time * 2 * Math.PI / FadeDuration);
        m_priceObject.Alpha = Math.Max(wave, 0);
        m_materialObject.Alpha = Math.Max(-wave, 0);
    }

    public void DisableNewBadge() => m_newObject.ActiveSelf = m_Param.IsNew = false;
}
