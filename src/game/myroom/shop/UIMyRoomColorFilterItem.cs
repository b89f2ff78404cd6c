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

    Image m_swatch;
    SceneObject m_onObject;

    public CellInfo? Info { get; private set; }

    public override bool UpdateData(CellInfo info)
    {
        Info = info;
        m_swatch.Color = NameToColor(info.Data.Name);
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
