namespace CharacterSystem;

// A template says with these what somebody is; people and small roles take the nearest kind. All behave alike.

public sealed class LinnetPerson : BaseCharacter;

public sealed class CatPerson : BaseCharacter;

public sealed class CarObject : BaseCharacter;

public sealed class BirdPerson : BaseCharacter;

public sealed class GiraffePerson : BaseCharacter;

public sealed class LionPerson : BaseCharacter;

public sealed class PantherPerson : BaseCharacter;

public sealed class PenguinPerson : BaseCharacter;

public sealed class PolarbearPerson : BaseCharacter;

public sealed class RhinoPerson : BaseCharacter;

public sealed class SealPerson : BaseCharacter;

public sealed class TigerPerson : BaseCharacter;

public sealed class ZebraPerson : BaseCharacter;
