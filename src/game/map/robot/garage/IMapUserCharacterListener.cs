using Brevant;
using Brevant.Net;

/// <summary>Shows how the robot is dressed: it is told everything when it joins, and each change from then on.</summary>
public interface IMapUserCharacterListener
{
    void OnChangeTextureType(TextureType textureType);

    /// <summary>An empty place has neither `equipment` nor `userEquipmentSet`. `isInit` is true while the listener joins.</summary>
    void OnChangeEquipment(EquipmentType type, Equipment? equipment, UserEquipmentSet? userEquipmentSet, bool isInit);

    /// <summary>Colours count from 1.</summary>
    void OnChangeColor(int entryNum, ColorType colorType);
}
