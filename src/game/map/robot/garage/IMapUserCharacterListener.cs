using Brevant;
using Brevant.Net;

/// Shows how the robot is dressed: it is told everything when it joins, and each change from then on.
public interface IMapUserCharacterListener
{
    void OnChangeTextureType(TextureType textureType);

    /// An empty place has neither `equipment` nor `userEquipmentSet`. `isInit` is true while the listener joins.
    void OnChangeEquipment(EquipmentType type, Equipment? equipment, UserEquipmentSet? userEquipmentSet, bool isInit);

    /// Colours count from 1.
    void OnChangeColor(int entryNum, ColorType colorType);
}
