namespace Brevant;

/// <summary>Gives a whole group the colour of the graphic on its own object, until it gets its own colours back.</summary>
public class ColorConsistency : Component
{
    public class Param
    {
        public Color OwnerColor;
    }

    [NonSerialized]
    Graphic m_OwnerGraphic;
    readonly List<Graphic> m_ChildGraphicList = [];
    readonly List<Color> m_OriginalColors = [];

    protected override void OnCreated()
    {
        m_OwnerGraphic = Object.Get<Graphic>()!;
        Object.GetAllInChildren(inactiveToo: true, m_ChildGraphicList);
        foreach (var graphic in m_ChildGraphicList)
            m_OriginalColors.Add(graphic.Color);
    }

    /// <summary>With a parameter, the graphic on its own object takes that colour first.</summary>
    public void SetColor(Param? param = null)
    {
        if (param is not null)
            m_OwnerGraphic.Color = param.OwnerColor;
        foreach (var graphic in m_ChildGraphicList)
            graphic.Color = m_OwnerGraphic.Color;
    }

    public void ResetOriginalColor()
    {
        for (var i = 0; i < m_ChildGraphicList.Count; i++)
            m_ChildGraphicList[i].Color = m_OriginalColors[i];
    }
}
