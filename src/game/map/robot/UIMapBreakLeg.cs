/// Says that a pair of legs has broken, and what the robot walks on now.
public class UIMapBreakLeg : Component
{
    public class Param
    {
        /// The picture's name: the broken legs' model.
        public string IconPath,
            Msg;
        public int Remain;

        /// Back to the first ones.
        public bool IsDefault;
    }
}
