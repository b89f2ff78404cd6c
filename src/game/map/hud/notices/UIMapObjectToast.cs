using Brevant;
using Brevant.Net;
using Id = MessageId.MapData;

/// <summary>Tells what the robot has just picked up: it rises from the thing and fades.</summary>
public class UIMapObjectToast : Component
{
    public const string AssetPath = "UI/UIMapObjectToast";

    public enum ItemType
    {
        Gift = 0,
        Coin = 1,
        Material = 2,
        Exp = 3,
        Redspark = 4,
        Greenspark = 5,
        Bluespark = 6,
        MemoryPiece = 7,
    }

    public class Param
    {
        public string Name = "";
        public int Amount;
        public ItemType Type;
        public Transform Source;
        public Camera Camera;
        public Action? OnComplete;
    }

    const string PictureName = "IconSmall";

    /// <summary>Seconds.</summary>
    const float Duration = 0.8f;

    /// <summary>Units by which it rises, enough to be clear of the next toast, which comes after half of `Duration`.</summary>
    const float Offset = 150;

    /// <summary>World units above the thing, and more for each degree that the camera looks down.</summary>
    const float BaseHeight = 2.2f,
        HeightPerAngle = 0.03f;

    static readonly string[] Colors =
    [
        "#E85DDC",
        "#F0F15E",
        "#7AF2ED",
        "#FAE127",
        "#FF5A96",
        "#12FD01",
        "#00F6FF",
        "#F0F15E",
    ];

    /// <summary>The items whose pictures the toast shares with the bag.</summary>
    static readonly Dictionary<ItemType, int> s_Marbles = new()
    {
        [ItemType.Redspark] = CommonItem.REDSPARK_ITEM_ID,
        [ItemType.Greenspark] = CommonItem.GREENSPARK_ITEM_ID,
        [ItemType.Bluespark] = CommonItem.BLUESPARK_ITEM_ID,
    };

    Box m_Root;
    Box m_Pivot;
    CanvasGroup m_Group;
    Text m_DescText;

    /// <summary>One icon for each `ItemType`.</summary>
    readonly List<SceneObject> m_Icon = [];
    float m_Rate;

    [NonSerialized]
    Param? m_Param;
    bool m_IsCompleted;

    /// <summary>Keeps the pictures at hand as long as the owner lives: a toast is gone before they could be loaded.</summary>
    public static void LoadPictures(Component owner)
    {
        foreach (var marble in s_Marbles.Values)
            ResourceManager.I.Load<Sprite>(PictureOf(marble), PictureName).AddOwner(owner).ManualHandling();
    }

    static string PictureOf(int marble) => $"ItemIcon/{marble}";

    /// <summary>The `ItemType` with which the toast shows a thing that lay in the street.</summary>
    public static ItemType KindOf(int itemId) =>
        itemId == CommonItem.COIN_ITEM_ID
            ? ItemType.Coin
            : s_Marbles.FirstOrDefault(marble => marble.Value == itemId, new(ItemType.Material, itemId)).Key;

    /// <summary>Returns an empty text for an unknown type.</summary>
    public static string GetColorCode(int type) => type >= 0 && type < Colors.Length ? Colors[type] : "";

    public void Initialize(Param param)
    {
        m_Param = param;
        m_DescText.Value = Describe(param);
        for (var i = 0; i < m_Icon.Count; i++)
            m_Icon[i].ActiveSelf = i == (int)param.Type;
        if (s_Marbles.TryGetValue(param.Type, out var marble))
            m_Icon[(int)param.Type].Get<ImageBundleHelper>()!.Load(PictureOf(marble), PictureName);
        Place();
    }

    static string Describe(Param param)
    {
        var color = GetColorCode((int)param.Type);
        return param.Type switch
        {
            ItemType.Gift => Say(Id.ItemToast_Gift_Format, color, param.Name, param.Amount),
            ItemType.Coin => Say(Id.ItemToast_Coin_Format, color, param.Amount),
            ItemType.Material => Say(Id.ItemToast_Material_Format, color, param.Name, param.Amount),
            ItemType.Exp => Say(Id.ItemToast_Exp_Format, color, param.Amount),
            ItemType.Redspark => SayItem(MessageId.CommonData.Item_Name_Redspark),
            ItemType.Greenspark => SayItem(MessageId.CommonData.Item_Name_Greenspark),
            ItemType.Bluespark => SayItem(MessageId.CommonData.Item_Name_Bluespark),
            ItemType.MemoryPiece => SayItem(MessageId.CommonData.Item_Name_MemoryPiece),
            _ => "",
        };

        string SayItem(MessageId.CommonData name) =>
            Say(Id.ItemToast_Item_Format, color, MessageDataManager.I.GetMessage(name), param.Amount);
    }

    static string Say(Id format, params object[] arguments) => MessageDataManager.I.GetMessage(format, arguments);

    protected override void OnLateFrame()
    {
        if (m_Param is null)
            return;
        m_Rate = MathF.Min(m_Rate + Clock.Delta / Duration, 1);
        Place();
        m_Group.Alpha = 1 - MathF.Pow(2, 10 * (m_Rate - 1));
        if (m_Rate < 1)
            return;
        Complete();
        Object.Destroy();
    }

    void Place()
    {
        if (!m_Param!.Source.Exists())
            return;
        var camera = m_Param.Camera;
        var pitch = camera.Transform.LocalAngles.X;
        var up = Vector3.Transform(Vector3.UnitY, Rotations.Around(camera.Transform.Right, pitch));
        if (m_Root.Locate(m_Param.Source.Position + up * (pitch * HeightPerAngle + BaseHeight), camera, out var at))
            m_Pivot.LocalPosition = new Vector3(at.X, at.Y + m_Rate * Offset, 0);
    }

    void Complete()
    {
        if (m_IsCompleted)
            return;
        m_IsCompleted = true;
        m_Param?.OnComplete?.Invoke();
    }

    /// <summary>Completes a toast that is switched off, so that nobody waits for it for ever.</summary>
    protected override void OnDisabled()
    {
        if (m_IsCompleted || m_Param?.OnComplete is null)
            return;
        Complete();
        AppLog.Map.Error("7039:Toastコールバック消失");
        Object.Destroy();
    }
}
