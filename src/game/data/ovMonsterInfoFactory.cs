/*
 * Holds the ovMonsterInfo records under the name "MonsterInfoFactory".
 */
namespace Game;

[FactoryMenu("Monster", 160000)]
public sealed class ovMonsterInfoFactory() : ovFactory<ovMonsterInfo>("MonsterInfoFactory");
