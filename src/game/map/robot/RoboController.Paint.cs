/*
 * Keeps the robot's colours, pattern and finish, and paints it again when one of them changes. A
 * change is first stored in the fields, and then `SetPattern` paints the whole robot from them.
 * `SetColorType` and `SetColorTypes` only store, so their colours appear with the next painting.
 * Patterns and finer pictures arrive later, so their callbacks first check that the robot still
 * exists and that the request still holds. `Init` must have filled the fields before any of this
 * is called.
 */
using Brevant.Net;
using Quorix.FutureEx;

namespace Brevant;

public partial class RoboController
{
    /// <summary>Counted from 1.</summary>
    public record SetColorParam(int ColorNum, ColorType ColorType);

    const string PATTERN_2X_PATH = "Map/Player/ScriptableObject/Pattern2x/";

    /// <summary>
    /// Six entries once `Init` has run. Colour numbers count from 1, so number 6, the legs, is at
    /// index 5.
    /// </summary>
    ColorType[] m_ColorTypes = [];
    TextureType m_MatCapType;
    bool m_IsNear;
    /// <summary>
    /// Counts the calls of `ChangePattern`, so that a late answer can be told from the latest one.
    /// </summary>
    int m_PatternChange,
        m_PatternId;

    [NonSerialized]
    CustomColorData m_ColorData;

    [NonSerialized]
    RoboCustomPattern m_PatternData;

    [NonSerialized]
    RoboCustomLeg? m_CustomLeg;

    /// <summary>
    /// This is the robot's own array, not a copy: writing to it changes the colours of the next
    /// painting.
    /// </summary>
    public ColorType[] ColorTypes => m_ColorTypes;
    public RoboCustomPattern PatternData => m_PatternData;
    public RoboCustomLeg? CustomLeg => m_CustomLeg;

    void Repaint(ColorType[]? colors = null) =>
        RoboBuilder.SetPattern(
            m_PartsInfos,
            m_PellModel,
            m_ColorData,
            m_PatternData,
            colors ?? m_ColorTypes,
            m_MatCapType,
            m_CustomLeg
        );

    /// <summary>Takes over `colors` as the robot's own, and changes one of them.</summary>
    public void ChangeColor(RoboBuilder.ColorParam param, ColorType[] colors)
    {
        // The array is kept, not copied, so later colour changes write into the caller's array
        // too.
        m_ColorTypes = colors;
        ChangePartsColor(param);
    }

    /// <summary>Changes one colour. A gray one only shows that it can't be chosen: the robot doesn't keep it.</summary>
    public void ChangePartsColor(RoboBuilder.ColorParam param)
    {
        m_ColorTypes[param.ColorEntryNum - 1] = param.ColorType;
        RoboBuilder.SetPattern(
            m_PartsInfos,
            m_PellModel,
            m_ColorData,
            m_PatternData,
            m_ColorTypes,
            m_MatCapType,
            m_CustomLeg,
            param.IsGray ? param.ColorEntryNum : 0
        );
    }

    /// <summary>Gives the robot the pattern's own colours; its legs keep theirs.</summary>
    public void ResetBodyColor()
    {
        // This is a new array, so the old leg colour can still be read from `m_ColorTypes` before
        // it is replaced.
        var colors = RoboBuilder.GetDefaultColorTypes(m_PatternData, m_CustomLeg);
        colors[RoboBuilder.LEG_COLOR_NO] = m_ColorTypes[RoboBuilder.LEG_COLOR_NO];
        m_ColorTypes = colors;
        Repaint();
    }

    /// <summary>Keeps the colour without painting the robot.</summary>
    public void SetColorType(SetColorParam param) => m_ColorTypes[param.ColorNum - 1] = param.ColorType;

    public void SetColorTypes(int[]? colors)
    {
        // Stops at the shorter of the two: four numbers change the first four colours and leave
        // the others, and null changes nothing.
        for (var entry = 0; entry < Math.Min(colors?.Length ?? 0, m_ColorTypes.Length); entry++)
            m_ColorTypes[entry] = (ColorType)colors![entry];
    }

    /// <summary>Changes the pattern. Of two changes the later one wins.</summary>
    public void ChangePattern(int patternId)
    {
        // The id changes at once but the pattern's data only after loading, so `StartTexture2x`
        // may already ask for the new pictures.
        m_PatternId = patternId;
        var change = ++m_PatternChange;
        RoboBuilder
            .LoadPattern(patternId, Transform)
            .ObserveSuccess(pattern =>
            {
                // If a second change starts while the first still loads, the counter is 2 and the
                // first callback holds 1, so its pattern is dropped even if it comes last.
                if (!this.Exists() || change != m_PatternChange)
                    return;
                m_PatternData = pattern;
                Repaint();
            });
    }

    /// <summary>Shows the pattern's finer pictures, if it has any, until `EndTexture2x`.</summary>
    public void StartTexture2x()
    {
        var path = $"{PATTERN_2X_PATH}{m_PatternId}";
        // Set before loading, since the callback reads it to see whether the finer pictures are
        // still wanted.
        m_IsNear = true;
        if (ResourceManager.I.IsListed(path))
            ResourceManager
                .I.Load<RoboCustomPattern2x>(path)
                .AddOwner(Transform)
                .ToFuture()
                .ObserveSuccess(pictures =>
                {
                    if (!this.Exists() || !m_IsNear)
                        return;
                    // Only the body's own copy of the material is written to, so other robots with
                    // this pattern keep their pictures.
                    var shell = m_PartsInfos[0].Renderers![0].OwnMaterial.Values;
                    shell.SetTexture("_MainTex", pictures.MainTexture);
                    shell.SetTexture("_ColorMaskTex", pictures.MaskTexture);
                });
    }

    public void EndTexture2x()
    {
        // Cleared first, so that pictures still loading aren't applied afterwards. Repainting then
        // gives the body the pattern's material again, which removes the finer ones.
        m_IsNear = false;
        Repaint();
    }

    public void ChangeMatCap(TextureType type)
    {
        m_MatCapType = type;
        Repaint();
    }
}
