using Brevant.Net;

namespace Brevant;

/// <summary>Which tips there are, as a designer lists them.</summary>
public class TipsData : DataAsset
{
    public int[] TipsNo = [];
    public int[] PriorityTipsNo = [];
}

/// <summary>A row of tips on the cover between two scenes, to swipe and tap through. One that the server prefers and the player hasn't seen comes first.</summary>
public class TipsController : Component
{
    public const string AssetPath = "Textures/Tips/";
    public const string ImageAssetName = "Image";
    public const string DiscriptionAssetName = "Discription";
    const int OrderOffset = 2,
        ScreenRootOrderOffset = 80,
        ButtonOrderOffset = 90;
    const int PageMaxNum = 5;

    /// <summary>Distance of a swipe that turns the page, in units of the canvas.</summary>
    const float TurnDistance = 100;

    Canvas m_Canvas;
    Canvas? m_ScreenRootCanvas;
    Canvas? m_PrevButtonCanvas;
    Canvas? m_NextButtonCanvas;
    ImageBundleHelper m_Image;
    ImageBundleHelper m_Discription;
    UIDragThreshold m_Drag;
    UIPageFocus m_Page;
    Box m_PageRect;
    Transform m_DotRoot;
    Image m_Dot;
    Button m_PrevButton;
    Button m_NextButton;

    /// <summary>The halves of the screen beside the picture.</summary>
    Button? m_TransparentPrevButton;
    Button? m_TransparentNextButton;
    public Color SelectedDotColor = new(1, 0, 160 / 255f);
    public Color UnselectedDotColor = Color.White;

    readonly List<Image> m_Dots = [];

    /// <summary>Sprites by page; absent until they are loaded.</summary>
    Sprite?[] m_ImageSprites = [];
    Sprite?[] m_DiscriptionSprites = [];

    /// <summary>Names of the tips' assets.</summary>
    string[] m_TipsNums = [];
    int m_PageIndex;

    bool HasPages => m_TipsNums.Length > 1;

    public void Init(List<Tip> tipsList, List<Tip>? preferredTipsList, int order)
    {
        Object.ActiveSelf = true;
        SetOrder(order);
        m_Drag.Setup(_ => m_Page.Clear(), OnDrag, OnDragEnd);
        var preferred = InOrder(preferredTipsList ?? []).FirstOrDefault(tip => !tip.HasDisplayedAsPreferred);
        m_TipsNums = Choose(tipsList, preferredTipsList ?? [], preferred);
        m_PageIndex = 0;
        m_Canvas.Object.ActiveSelf = false;
        m_ImageSprites = m_DiscriptionSprites = [];
        m_ImageSprites = LoadPages(ImageAssetName);
        m_DiscriptionSprites = LoadPages(DiscriptionAssetName);
        CreateDots();
        foreach (
            var control in (ReadOnlySpan<Component?>)
                [m_DotRoot, m_PrevButton, m_NextButton, m_TransparentPrevButton, m_TransparentNextButton]
        )
            control?.Object.ActiveSelf = HasPages;
        ShowFirst();
        if (preferred is not null)
            RequestTipDisplayAsPreferredApi(preferred.Id);
    }

    /// <summary>Tells the server that the player has seen the preferred tip.</summary>
    static void RequestTipDisplayAsPreferredApi(long tipId) =>
        NetworkManager.I.Request(new TipDisplayAsPreferredApi { Param = { TipId = tipId } });

    public void SetOrder(int order)
    {
        m_Canvas.Camera = UIManager.I.UIMainCamera;
        m_Canvas.SortingOrder = order + OrderOffset;
        m_ScreenRootCanvas?.SortingOrder = order + ScreenRootOrderOffset;
        m_PrevButtonCanvas?.SortingOrder = order + ButtonOrderOffset;
        m_NextButtonCanvas?.SortingOrder = order + ButtonOrderOffset;
    }

    public void OnClickPrev() => Turn(-1);

    public void OnClickNext() => Turn(1);

    /// <summary>The asset names of the pages: the preferred tip first, then the most important others in any order. A tip may stand in both lists.</summary>
    internal static string[] Choose(List<Tip> tips, List<Tip> preferredTips, Tip? preferred)
    {
        var others = InOrder([.. tips, .. preferredTips])
            .Where(tip => tip.Id != preferred?.Id)
            .DistinctBy(tip => tip.Id)
            .Take(preferred is null ? PageMaxNum : PageMaxNum - 1)
            .ToArray();
        Dice.Random.Shuffle(others);
        return [.. preferred is null ? [] : (string[])[preferred.AssetId], .. others.Select(tip => tip.AssetId)];
    }

    protected override void OnFrame()
    {
        if (!UIManager.IsValid() || m_TransparentPrevButton is null || m_TransparentNextButton is null)
            return;
        // A screen over the cover gets all touches.
        var isFree = UIManager.I.UIGameStacker.IsEmpty;
        m_TransparentPrevButton.Object.ActiveSelf = m_TransparentNextButton.Object.ActiveSelf = isFree && HasPages;
        m_Drag.Enabled = isFree;
    }

    /// <summary>Orders tips by priority; those of the same one come in any order.</summary>
    static IEnumerable<Tip> InOrder(IEnumerable<Tip> tips) =>
        tips.OrderBy(tip => tip.Priority).ThenBy(_ => Dice.Random.Next());

    void CreateDots()
    {
        foreach (var dot in m_Dots)
            dot.Object.Destroy();
        m_Dots.Clear();
        foreach (var _ in m_TipsNums)
            m_Dots.Add(m_Dot.Copy(m_DotRoot));
    }

    void Turn(int pages)
    {
        SoundManager.I.PlaySe(SoundId.SE.NoticePopupSlide);
        m_Page.Focus(pages, 0);
        m_PageIndex = (m_PageIndex + pages + m_TipsNums.Length) % m_TipsNums.Length;
        UpdateImage();
    }

    /// <summary>Shows the card once its first page is loaded.</summary>
    void ShowFirst()
    {
        if (m_Canvas.Object.ActiveSelf || m_ImageSprites is not [{ }, ..] || m_DiscriptionSprites is not [{ }, ..])
            return;
        m_Canvas.Object.ActiveSelf = true;
        UpdateImage();
    }

    void UpdateImage()
    {
        Show(m_Image, m_ImageSprites, ImageAssetName);
        Show(m_Discription, m_DiscriptionSprites, DiscriptionAssetName);
        for (var i = 0; i < m_Dots.Count; i++)
            m_Dots[i].Color = i == m_PageIndex ? SelectedDotColor : UnselectedDotColor;
    }

    /// <summary>Loads all pages at once, so that none has to wait when the player turns to it.</summary>
    Sprite?[] LoadPages(string name)
    {
        var sprites = new Sprite?[m_TipsNums.Length];
        for (var i = 0; i < sprites.Length; i++)
        {
            var page = i;
            var loading = ResourceManager.I.Load<Sprite>(AssetPath + m_TipsNums[i], name).AddOwner(this);
            loading.IgnoreError();
            loading.ObserveSuccess(sprite =>
            {
                sprites[page] = sprite;
                ShowFirst();
            });
        }
        return sprites;
    }

    void Show(ImageBundleHelper image, Sprite?[] pages, string name)
    {
        if (pages[m_PageIndex] is { } sprite)
            image.Replace(sprite);
        else
            image.Load(AssetPath + m_TipsNums[m_PageIndex], name);
    }

    void OnDrag(bool isHorizontal, float way)
    {
        if (isHorizontal)
            m_PageRect.Anchored += new Vector2(way, 0);
    }

    void OnDragEnd(bool isHorizontal, float way)
    {
        if (!isHorizontal)
            return;
        if (HasPages && Math.Abs(way) > TurnDistance)
            Turn(way > 0 ? -1 : 1);
        else
            m_Page.Focus(0);
    }
}
