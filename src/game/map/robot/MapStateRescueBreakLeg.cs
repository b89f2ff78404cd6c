/// The robot is fetched, since its legs are broken.
public class MapStateRescueBreakLeg : MapState;
