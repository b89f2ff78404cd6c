/// <summary>Colours the materials of a stage as the live wants them.</summary>
public class LiveStageColorHandler : Component
{
    MaterialData[] m_Data = [];

    [Serializable]
    public class MaterialData
    {
        public Material? m_Material;
        public int m_ColorNo;
        public string m_ColorPropertyName = "";

        public int ColorNo => m_ColorNo;

        /// <summary>
        /// Without a material this does nothing; the value goes into the material under the entry's
        /// own property name.
        /// </summary>
        public void SetColor(Color color) => m_Material?.Values.Set(m_ColorPropertyName, color);
    }

    public void Set(LiveColorData.StageObject? data)
    {
        // With three colours, number 3 takes index 2; numbers 0 and 4 leave their material as it
        // is.
        foreach (var material in m_Data)
            if (data is not null && material.ColorNo > 0 && material.ColorNo <= data.Colors.Length)
                material.SetColor(data.Colors[material.ColorNo - 1]);
    }
}
