using Brevant;
using Brevant.Net;

/// <summary>Hears how the robot is dressed: everything at once when it is registered, then each change.</summary>
public interface IMapUserCharacterListener
{
    void OnChangeTextureType(TextureType textureType);

    /// <summary>An empty place has neither `equipment` nor `userEquipmentSet`. `isInit` is true while the listener joins.</summary>
    void OnChangeEquipment(EquipmentType type, Equipment? equipment, UserEquipmentSet? userEquipmentSet, bool isInit);

    /// <summary>Colours count from 1.</summary>
    void OnChangeColor(int entryNum, ColorType colorType);
}
