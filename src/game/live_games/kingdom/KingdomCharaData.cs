using Brevant.Net;

namespace Brevant.Live.Service;

/// <summary>One of the two thieves: what he can do, and what he costs.</summary>
public class KingdomCharaData : DataAsset
{
    public const string PathFormat = "Kingdom/KingdomCharaData_{0:D2}";

    int m_Id;
    string m_CharaName = "";
    ShopPaymentType m_PaymentType;
    int m_PaymentValue,
        m_InitialPaymentValue;
    float m_DefaultSpeed,
        m_CarrySpeed;
    int m_Point,
        m_HitPoint;

    /// <summary>Also the number under which the shop has him.</summary>
    public int Id => m_Id;
    public string CharaName => m_CharaName;
    public ShopPaymentType PaymentType => m_PaymentType;

    /// <summary>The price for who has had him before.</summary>
    public int PaymentValue => m_PaymentValue;
    public float DefaultSpeed => m_DefaultSpeed;
    public float CarrySpeed => m_CarrySpeed;

    /// <summary>How many pieces of cheese he carries.</summary>
    public int Point => m_Point;

    /// <summary>How often he has to be seen until he is caught.</summary>
    public int HitPoint => m_HitPoint;
    public bool IsBought { get; set; }

    public int GetCost() => IsBought ? PaymentValue : m_InitialPaymentValue;

    public void ApplyShopValue(string name, ShopPaymentType type, int price, int initialPrice)
    {
        m_CharaName = name;
        m_PaymentType = type;
        m_PaymentValue = price;
        m_InitialPaymentValue = initialPrice;
    }
}
