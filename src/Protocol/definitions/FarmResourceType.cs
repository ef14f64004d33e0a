/*
 * Numbers the resources of the farm from 1, with zero for none.
 */
namespace Vantrel;

public enum FarmResourceType
{
    NONE = 0,
    FARM_RESOURCE_WOOD = 1,
    FARM_RESOURCE_MANURE = 2,
    FARM_RESOURCE_NECTAR = 3,
    FARM_RESOURCE_DOG_FOOD = 4,
}
