namespace Brevant.Net;

/// A part of the robot.
[Serializable]
public class Equipment
{
    public EquipmentType EquipmentType;
    public int EquipmentId;
    public int GroupNo;
    public int ModelId;
    public string Name;
    public string Description;
    public int Level;
    public int Durability;
    public AlphabeticalGrade DurabilityGrade;
    public int SpeedLimit;
    public int SpeedRangeMinCoef;
    public int SpeedForRoad;
    public int SpeedForPath;
    public int SpeedForGrass;
    public int SpeedForRailroad;
    public int SpeedForWater;
    public AlphabeticalGrade SpeedGrade;
    public float Flexibility;
    public AlphabeticalGrade FlexibilityGrade;
    public int Elevation;
    public AlphabeticalGrade ElevationGrade;
    public float AdditionalLoadDistance;
    public AlphabeticalGrade AdditionalLoadDistanceGrade;
    public SymbolicGrade OnRoadGrade;
    public SymbolicGrade OffRoadGrade;
    public SymbolicGrade RailroadGrade;
    public SymbolicGrade WaterGrade;
    public int DistanceForWater;
    public int Degree;
    public int EffectGroupNo;
    public int UnlockType;
    public int UnlockValue;
    public int AdditionalCapacity;
    public bool DefaultBodyFlag;
    public DateTime StartAt;
    public DateTime EndAt;
}

/// A kind of part.
[Serializable]
public class EquipmentInfo
{
    public EquipmentType EquipmentType;
    public string Name;
    public bool Removable;
    public bool MultiplePossession;
    public uint MaxPossessionNum;
    public DateTime StartAt;
    public DateTime EndAt;
}

public enum AlphabeticalGrade { E = 1, D = 2, C = 3, B = 4, A = 5, S = 6 }

public enum SymbolicGrade { Sankaku = 1, Maru = 2, Nijumaru = 3 }
