/*
 * Fills a row with chips copied from one prefab, performers first and then tags, each in its own
 * colour. Create rebuilds the row and may end it with a chip of dots. HideCut works on the
 * finished row and switches off chips that reach past the right edge of the enclosing mask.
 */
using Brevant.Net;

namespace Brevant;

/// <summary>A tag below a live in the lobby: a performer or a topic.</summary>
public class UILiveMenuTagItem : Component
{
    public const string AssetPath = "UI/UILiveMenuTagItem";

    Image m_Base;
    Image m_Frame;
    Text m_TagName;

    /// <summary>Replaces the chips. Beyond `max`, unless that is -1, one chip with dots stands for the rest.</summary>
    public static void Create(Box root, Pelloma[] performers, LiveTagInfo[]? tags, int max)
    {
        foreach (var chip in root.Object.Children)
            chip.Destroy();
        var count = 0;
        foreach (var performer in performers)
            if (!Add(chip => chip.Initialize(performer)))
                return;
        foreach (var tag in tags ?? [])
            if (!Add(chip => chip.Initialize(tag)))
                return;

        bool Add(Action<UILiveMenuTagItem> fill)
        {
            // With max 2 the calls see a count of 0, 1 and 2: the third chip gets the dots, and
            // the false result ends Create. Exactly two entries therefore show no dots. At -1 the
            // count isn't even raised.
            var isLast = max != -1 && count++ == max;
            var chip = BuiltIn.Load<UILiveMenuTagItem>(AssetPath)!.Copy(root.Object);
            if (isLast)
                chip.Initialize();
            else
                fill(chip);
            return !isLast;
        }
    }

    /// <summary>Hides chips that the mask would cut through.</summary>
    public static void HideCut(Box root)
    {
        if (root.Object.GetInParents<BoxMask>() is not { } mask)
            return;
        // The corners compared below are only right once the new chips have been laid out.
        root.LayOutNow();
        foreach (var chip in root.Object.GetAllInChildren<UILiveMenuTagItem>())
            chip.Object.ActiveSelf = RightOf(chip.Box) <= RightOf(mask.Box);

        static float RightOf(Box box)
        {
            Span<Vector3> corners = stackalloc Vector3[4];
            box.WorldCorners(corners);
            // World coordinates make the two boxes comparable although they have different
            // parents.
            return corners[2].X;
        }
    }

    void Initialize(Pelloma performer)
    {
        m_Base.Color = GetColor(performer.ThemeColor);
        m_Frame.Object.ActiveSelf = false;
        // Most of a colour's brightness is its green.
        if (m_Base.Color.G < .5f)
            m_TagName.Color = Color.White;
        m_TagName.Value = performer.ShortName;
    }

    void Initialize(LiveTagInfo tag)
    {
        m_Frame.Object.ActiveSelf = true;
        m_Frame.Color = m_TagName.Color = GetColor(tag.ColorCode);
        m_TagName.Value = tag.Text;
    }

    void Initialize()
    {
        m_Base.Enabled = m_Frame.Enabled = false;
        m_TagName.Value = "…";
    }

    /// <summary>
    /// The code comes without its leading #. One that can't be parsed gives the default colour
    /// instead of an exception.
    /// </summary>
    static Color GetColor(string code) => Color.TryParse($"#{code}", out var color) ? color : default;
}
