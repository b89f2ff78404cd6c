using System.Globalization;
using Brevant.Net;
using Quorix.UGUIExtension;

namespace Brevant;

/// <summary>A colour to choose furniture by.</summary>
public class UIMyRoomColorFilterItem : ScrollViewItemBase<UIMyRoomColorFilterItem.CellInfo>
{
    public class CellInfo
    {
        public required MyRoomTheme Data;

        /// <summary>True when it is chosen, which may change at any time.</summary>
        public bool IsActive;
    }

    /// <summary>Round a white swatch, which would be lost without it.</summary>
    static readonly Color WhiteOuterColor = new(0.5f, 0.5f, 0.5f);

    Image m_swatch;
    Image m_ring;
    SceneObject m_onObject;

    public CellInfo? Info { get; private set; }

    public override bool UpdateData(CellInfo info)
    {
        Info = info;
        var color = NameToColor(info.Data.Name);
        m_swatch.Color = color;
        m_ring.Color = color is { R: > 0.9f, G: > 0.9f, B: > 0.9f } ? WhiteOuterColor : color;
        return false;
    }

    protected override void OnFrame()
    {
        if (Info is not null)
            m_onObject.ActiveSelf = Info.IsActive;
    }

    /// <summary>Reads a colour of six hexadecimal digits.</summary>
    static Color NameToColor(string name)
    {
        var value = int.Parse(name, NumberStyles.HexNumber, CultureInfo.InvariantCulture);
        return new Color((value >> 16 & 255) / 255f, (value >> 8 & 255) / 255f, (value & 255) / 255f);
    }
}
